import { frenchDay } from '@zuv/utils';
import type { OperationAffichee } from '../core/operation/operation.model';

export interface RequestDay<T> {
  dateDemande: string;
  operations: T[];
}

/** The latest French day first; within a day, as they came. */
export function byRequestDay<T extends { operation: OperationAffichee }>(
  items: readonly T[],
): RequestDay<T>[] {
  const dayOf = ({ operation: { dateDeLaDemande } }: T) =>
    dateDeLaDemande ? frenchDay(dateDeLaDemande) : '';
  return [...new Set(items.map(dayOf))]
    .sort((one, other) => other.localeCompare(one))
    .map(dateDemande => ({ dateDemande, operations: items.filter(item => dayOf(item) === dateDemande) }));
}
