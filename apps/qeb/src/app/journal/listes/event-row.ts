import type { EntiteEvenement } from '@zuv/models';
import { dayOf } from '../day-map';
import type { EvenementRow } from '../journal.model';
import { iconOf } from './operation-row';

/** The identifier of the event's entity of this kind: the one that caused it, else the one it belongs to. */
function entity(event: EvenementRow, kind: EntiteEvenement): string | null {
  if (event.categoriePortail !== 'OPERATION') return null;
  if (event.entiteDeclenchement === kind) return event.idEntiteDeclenchement;
  return event.entiteRattachement === kind ? event.idEntiteRattachement : null;
}

export function operationOf(event: EvenementRow): string | null {
  return entity(event, 'OPERATION_IND');
}

/** The scheduled payment or withdrawal that the event tells of. */
export function programmeOf(event: EvenementRow): string | null {
  const isScheduled = event.natureEntite === 'VVP' || event.natureEntite === 'RACHAT_PROG';
  return isScheduled && !operationOf(event) ? entity(event, 'OPERATION_PROG') : null;
}

/** A statement is known by its entity, its type and its day, any other document by its own identifier. */
export function documentOf(event: EvenementRow): { id: string; name: string; code: string } | null {
  if (operationOf(event) || programmeOf(event)) return null;
  const { entiteDeclenchement, idEntiteDeclenchement, idRU, urlRU, codeProduit, data } = event;
  if (entiteDeclenchement !== 'RELEVE_UNITAIRE')
    return idRU ? { id: idRU, name: urlRU ?? codeProduit, code: codeProduit } : null;
  const type = String(data?.['EDI_TYPE_RELEVE'] ?? codeProduit);
  const name = [type, dayOf(event)].filter(Boolean).join('-');
  return idEntiteDeclenchement ? { id: idEntiteDeclenchement, name, code: type } : null;
}

export function eventIcon(event: EvenementRow): string {
  if (event.detailEVT) return iconOf(event.detailEVT);
  if (programmeOf(event)) return 'right_hourglass_grey';
  if (event.categoriePortail.includes('DOC')) return 'file-alt';
  return event.categoriePortail === 'MISE_A_JOUR' ? 'edit-regular' : 'bell';
}
