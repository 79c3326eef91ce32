import type { Alerte } from '@zuv/models';
import { ofSaver } from '../run/memory';
import type { SaverCall } from '../http/routes';
import { personOf } from '../savers/people';
import { isOpen, operationsFor } from './operations';

/** What the saver's screens tell him, and what he has to acknowledge. */
export const alertsFor = ofSaver(({ saver, run }) => ({
  shown: personOf(saver.individu.login)?.alerts?.(run.today) ?? [],
  toAcknowledge: personOf(saver.individu.login)?.notices?.(run.today) ?? [],
}));

/** The card of a form shows only while that form waits for its answer. */
export function isDue(call: SaverCall, { categorie, data }: Alerte): boolean {
  if (categorie !== 'ACCUEIL_PRIME') return true;
  const form = operationsFor(call).find(({ idOpeInd }) => idOpeInd === JSON.parse(data ?? '{}').opeIndId);
  return !form || (form.statut === 'EN_COURS' && isOpen(form, call.today));
}
