import { ofSaver } from '../run/memory';
import type { SaverCall } from '../http/routes';
import { personOf } from '../savers/people';

/** What the saver's screens tell him, and what he has to acknowledge. */
export const alertsFor = ofSaver(({ saver, run }) => ({
  shown: personOf(saver.individu.login)?.alerts?.(run.today) ?? [],
  toAcknowledge: personOf(saver.individu.login)?.notices?.(run.today) ?? [],
}));

/** Once he has chosen what to do with a bonus, nothing reminds him of it. */
export function forgetBonus(call: SaverCall, idOpeInd: string): void {
  const mine = alertsFor(call);
  mine.shown = mine.shown.filter(
    ({ categorie, data }) => categorie !== 'ACCUEIL_PRIME' || JSON.parse(data ?? '{}').opeIndId !== idOpeInd,
  );
}
