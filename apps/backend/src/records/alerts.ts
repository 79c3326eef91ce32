import type { Alerte } from '@zuv/models';
import { ofSaver } from '../run/memory';
import type { SaverCall } from '../http/routes';
import { personOf } from '../savers/people';
import { isOpen, operationsFor } from './operations';
import { isTreated, requests } from './requests';

/** What the saver's screens tell him, and what he has to acknowledge. */
export const alertsFor = ofSaver(({ saver, run }) => ({
  shown: personOf(saver.individu.login)?.alerts?.(run.today) ?? [],
  toAcknowledge: personOf(saver.individu.login)?.notices?.(run.today) ?? [],
}));

/** A form or a request is spoken of only while it waits for the saver. */
export function isDue(call: SaverCall, { data }: Alerte): boolean {
  const { opeIndId, demande } = JSON.parse(data ?? '{}') as { opeIndId?: string; demande?: string };
  if (demande) return requests(call).some(one => one.id === demande && !isTreated(one));
  const form = operationsFor(call).find(({ idOpeInd }) => idOpeInd === opeIndId);
  return !form || (form.statut === 'EN_COURS' && isOpen(form, call.today));
}
