import type { ClasseActifs, LigneRepartition } from '@zuv/models';
import type { FundId } from '../../savers/funds';
import { rounded } from '../../savers/money';

const LABELS = {
  TECHNOLOGIE: 'Technologie',
  INDUSTRIE: 'Industrie',
  SANTE: 'Santé',
  FINANCE: 'Finance',
  ETATS: 'États',
  EUROPE: 'Europe',
  AMERIQUE: 'Amérique du Nord',
  ASIE: 'Asie',
};

type Shares = Partial<Record<keyof typeof LABELS, number>>;

/** How each asset class divides, as fractions of it. */
const WITHIN: Record<ClasseActifs, Record<'SECTEURS' | 'ZONES', Shares>> = {
  Actions: {
    SECTEURS: { TECHNOLOGIE: 0.35, INDUSTRIE: 0.25, SANTE: 0.2, FINANCE: 0.2 },
    ZONES: { AMERIQUE: 0.45, EUROPE: 0.4, ASIE: 0.15 },
  },
  Obligations: { SECTEURS: { ETATS: 0.6, FINANCE: 0.4 }, ZONES: { EUROPE: 0.8, AMERIQUE: 0.2 } },
  Monetaires: { SECTEURS: { FINANCE: 1 }, ZONES: { EUROPE: 1 } },
};

/** What is missing to 1 is not known; so is all of a fund that doesn't stand here. */
const CLASSES: Partial<Record<FundId, Partial<Record<ClasseActifs, number>>>> = {
  F01: { Actions: 1 },
  F02: { Actions: 0.62, Obligations: 0.28, Monetaires: 0.06 },
  F04: { Monetaires: 1 },
  F05: { Actions: 1 },
  F07: { Actions: 0.3, Obligations: 0.6, Monetaires: 0.1 },
  F11: { Monetaires: 1 },
};

/** What a fund is made of, by asset class, sector and zone. */
export function breakdownOf(fund: FundId): LigneRepartition[] {
  const classes = Object.entries(CLASSES[fund] ?? {}) as [ClasseActifs, number][];
  return classes.flatMap(([codeSousType, taux]) => [
    { type: 'CLASSES_ACTIFS', codeType: codeSousType, libelleType: codeSousType, codeSousType, taux },
    ...Object.entries(WITHIN[codeSousType]).flatMap(([type, shares]) =>
      (Object.entries(shares) as [keyof Shares, number][]).map(([codeType, share]) => ({
        type,
        codeType,
        libelleType: LABELS[codeType],
        codeSousType,
        taux: rounded(taux * share, 6),
      })),
    ),
  ]);
}
