import type { Operation } from '@zuv/models';
import { frenchTime } from '@zuv/utils';
import {
  casGestionsRachatEnCours,
  type HasOperationEnCours,
  typeOIArbRequest,
  typeOIRachatRequest,
  typeOISousRSPNormal,
} from './operation.model';

/** A form can still be answered on the day of its deadline. */
const JOUR = 24 * 60 * 60 * 1000;

/** Of operations of one type, those under way. Switches and bonuses come filtered from the back end. */
export function filterResponseOp(operations: Operation[], typeOI?: string): Operation[] {
  if (typeOI === typeOIArbRequest || typeOI === typeOISousRSPNormal) {
    return operations;
  }
  return operations.filter(
    ({ casDeGestion, statut, dateComptabilisation }) =>
      casGestionsRachatEnCours.includes(casDeGestion ?? '') &&
      (statut !== 'CPTA' || isLaterThan(dateComptabilisation, Date.now())),
  );
}

/** Whether operations of this type are under way, under the name of its kind. */
export function flagEnCours(operations: Operation[], typeOI: string): HasOperationEnCours {
  if (typeOI === typeOISousRSPNormal) {
    return { hasPrimeEnCours: operations.some(isToAnswer) };
  }
  const isUnderWay = filterResponseOp(operations, typeOI).length > 0;
  return typeOIRachatRequest.includes(typeOI)
    ? { hasRachEnCours: isUnderWay }
    : { hasArbEnCours: isUnderWay };
}

/** A form of leave days has the type of a bonus, and is none. */
function isToAnswer({ casDeGestion, operationCollective }: Operation): boolean {
  return casDeGestion !== 'VVENT' && isLaterThan(operationCollective?.dateLimiteRetourBO, Date.now() - JOUR);
}

function isLaterThan(date: string | null | undefined, time: number): boolean {
  return !!date && frenchTime(date) > frenchTime(time);
}
