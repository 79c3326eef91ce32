import type { Performance } from '@zuv/models';

type Performances = readonly Performance[] | null | undefined;

/** A fund's performance of one kind, such as "BIP_PERF_1Y_N". */
export function getPerformanceWithCode(performances: Performances, code: string): Performance | undefined {
  return performances?.find(({ codeDonnee }) => codeDonnee === code);
}

/** A performance that the account keeper has worked out, since nobody supplied it: it calls for a note. */
export function getPerformanceCalculee(performances: Performances): Performance | undefined {
  return performances?.find(({ source }) => source === 'CALCULE');
}
