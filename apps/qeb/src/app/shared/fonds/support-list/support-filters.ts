import type { PositionFonds } from '@zuv/models';
import { compareNumbers, risqueFond } from '../../../core/utils/fonds/sort-fonds';

/** A fund of the table, with its share of the list where the host has worked it out. */
export type Support = PositionFonds & { pourcentageSupport?: number };

/** Which figures some fund of the list has: the others get no column. */
export interface SupportColumns {
  showRisqueSupport: boolean;
  showPerf1an: boolean;
  showPerf5ans: boolean;
  showPerf5ansCumul: boolean;
  showHorizon: boolean;
  /** The account keeper has worked out a performance himself. */
  showFondsExternes: boolean;
}

export function columnsOf(supports: readonly Support[]): SupportColumns {
  const some = (test: (fond: Support) => unknown) => supports.some(fond => !!test(fond));
  return {
    // A fund without any class brings up the column too.
    showRisqueSupport: some(({ SRRI }) => SRRI !== '0 - Non Communiqué'),
    showPerf1an: some(({ performanceUnAn }) => performanceUnAn),
    showPerf5ans: some(({ performanceCinqAns }) => performanceCinqAns),
    showPerf5ansCumul: some(({ performanceDtoList }) =>
      performanceDtoList.some(({ codeDonnee }) => codeDonnee === 'PERF_GLIS_5Y_NA_N'),
    ),
    showHorizon: some(({ horizonPlacement }) => horizonPlacement),
    showFondsExternes: some(({ performanceDtoList }) =>
      performanceDtoList.some(({ source }) => source === 'CALCULE'),
    ),
  };
}

export type SupportProperty =
  | 'mtBrut'
  | 'pourcentageSupport'
  | 'performanceUnAn'
  | 'performanceCinqAns'
  | 'performanceCinqAnsCumul'
  | 'nbParts'
  | 'mtPMV'
  | 'horizonPlacement'
  | 'SRRI'
  | 'libelleFonds'
  | 'vl';

/** What the funds can be ordered by. */
export const FILTERS = {
  total: 'mtBrut',
  percent: 'pourcentageSupport',
  perf1: 'performanceUnAn',
  perf5: 'performanceCinqAns',
  perf5Cumul: 'performanceCinqAnsCumul',
  part: 'nbParts',
  estimateValue: 'mtPMV',
  horizonPlacement: 'horizonPlacement',
  levelOfRisk: 'SRRI',
  libelle: 'libelleFonds',
  partValue: 'vl',
} as const satisfies Record<string, SupportProperty>;

export type SupportFilter = keyof typeof FILTERS;

/** A sorted copy. Texts go from A to Z where figures go from the largest to the smallest. */
export function sortSupports(
  supports: readonly Support[],
  property: SupportProperty,
  direction: 'asc' | 'desc',
): Support[] {
  if (property === 'libelleFonds') {
    const sign = direction === 'desc' ? 1 : -1;
    return [...supports].sort((a, b) => sign * names.compare(a.libelleFonds, b.libelleFonds));
  }
  return [...supports].sort((a, b) => compareNumbers(figure(a, property), figure(b, property), direction));
}

const names = new Intl.Collator('fr');

function figure(fond: Support, property: Exclude<SupportProperty, 'libelleFonds'>): number | null {
  if (property === 'SRRI') return risqueFond(fond);
  if (property === 'horizonPlacement') return years(fond.horizonPlacement);
  return fond[property] ?? null;
}

/** "5 ans", "3 mois" or a bare number of years. */
function years(horizon: string | number | null): number | null {
  const length = parseFloat(String(horizon));
  if (Number.isNaN(length)) return null;
  return /mo/i.test(String(horizon)) ? length / 12 : length;
}
