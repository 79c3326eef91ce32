import { ofSaver } from '../run/memory';
import type { SaverCall } from '../http/routes';
import { alertsOf, noticesOf } from '../savers/alerts';

/** What the saver's screens tell him, and what he has to acknowledge. */
export const alertsFor = ofSaver(({ saver, run }) => ({
  shown: alertsOf(saver.individu.login, run.today),
  toAcknowledge: noticesOf(saver.individu.login, run.today),
}));

/** Once he has chosen what to do with a bonus, nothing reminds him of it. */
export function forgetBonus(call: SaverCall, idOpeInd: string): void {
  const mine = alertsFor(call);
  mine.shown = mine.shown.filter(
    ({ categorie, data }) => categorie !== 'ACCUEIL_PRIME' || JSON.parse(data ?? '{}').opeIndId !== idOpeInd,
  );
}
