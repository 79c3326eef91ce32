import type { CibleWexil, ClasseActifs, FondsWexil, LigneRepartition } from '@zuv/models';
import { getArrondis, getPercentage, splitAmount, sumAmounts } from '@zuv/utils';
import type { DeltaPlacement, Mouvement } from '../../core/wexil/wexil-journey.model';
import { NoSpaceAndSpecCharPipe } from '../../shared/pipes/values.pipe';

/** The current allocation, and the suggested one. */
export type Period = 'before' | 'after';
export type ByPeriod<T> = Record<Period, T>;

export const PERIODS = ['before', 'after'] as const;
const CLASSES: readonly ClasseActifs[] = ['Monetaires', 'Obligations', 'Actions'];

/** In percent of the diversifiable amount, like every share here. */
export type ClassTotals = Record<ClasseActifs | 'unKnown', number>;

/** One sector or zone within one asset class. */
export interface BreakdownRow extends ByPeriod<number> {
  libelleType: string;
  codeSousType: keyof ClassTotals;
  /** Ends the key of its name. */
  libelleCode: string;
}

export type BreakdownGroups = Partial<Record<keyof ClassTotals, BreakdownRow[]>>;

/** A fund of either allocation. */
export interface Placement extends ByPeriod<{ mtBrut: number; pourcentage: number }> {
  fond: FondsWexil;
  libelleFond: string;
  /** Held today. */
  nbParts: number;
}

export interface RepartitionWexil {
  placements: Placement[];
  pieData: ByPeriod<ClassTotals>;
  sectActivite: BreakdownGroups;
  zonesGeo: BreakdownGroups;
}

/** Both allocations of the diversifiable amount: by fund, asset class, sector and zone. */
export function getRepartitionWexilBeforeAfter(cible: CibleWexil, mtBrutWexil: number): RepartitionWexil {
  const placements = getPlacements(cible, mtBrutWexil);
  return {
    placements,
    pieData: {
      before: getSumPercents(placements, 'before', mtBrutWexil),
      after: getSumPercents(placements, 'after', mtBrutWexil),
    },
    sectActivite: repartitionSectAct(placements, 'SECTEURS', mtBrutWexil),
    zonesGeo: repartitionSectAct(placements, 'ZONES', mtBrutWexil),
  };
}

/** The target's funds, then those that it leaves. Its amounts are cut to the cent, so that sells equal buys. */
function getPlacements({ wexIlPosition, wexIlCible }: CibleWexil, mtBrutWexil: number): Placement[] {
  const amounts = splitAmount(
    mtBrutWexil,
    wexIlCible.map(({ pourcentage }) => pourcentage),
  );
  const left = wexIlPosition.filter(held => !wexIlCible.some(({ idFonds }) => idFonds === held.idFonds));
  return [...wexIlCible, ...left].map((fond, index) => {
    const { mtBrut = 0, nbParts = 0 } = wexIlPosition.find(({ idFonds }) => idFonds === fond.idFonds) ?? {};
    return {
      fond,
      libelleFond: fond.libelleFonds,
      nbParts,
      before: { mtBrut, pourcentage: mtBrutWexil ? getPercentage(mtBrutWexil, mtBrut) : 0 },
      after: { mtBrut: amounts[index] ?? 0, pourcentage: wexIlCible[index]?.pourcentage ?? 0 },
    };
  });
}

/** What the chosen lines of all funds weigh in one period. Shares of nothing are 0. */
function shareOf(
  placements: readonly Placement[],
  period: Period,
  mtBrutWexil: number,
  counts: (line: LigneRepartition) => boolean,
): number {
  const euros = placements
    .flatMap(placement =>
      placement.fond.repartitionFondsWexIl.filter(counts).map(({ taux }) => taux * placement[period].mtBrut),
    )
    .reduce((sum, part) => sum + part, 0);
  return mtBrutWexil ? getArrondis((euros * 100) / mtBrutWexil, 2) : 0;
}

const restOf = (shares: readonly number[]) => Math.max(sumAmounts([100, -sumAmounts(shares)]), 0);

function getSumPercents(placements: readonly Placement[], period: Period, mtBrutWexil: number): ClassTotals {
  const [Monetaires = 0, Obligations = 0, Actions = 0] = CLASSES.map(classe =>
    shareOf(
      placements,
      period,
      mtBrutWexil,
      line => line.type === 'CLASSES_ACTIFS' && line.codeSousType === classe,
    ),
  );
  return { Monetaires, Obligations, Actions, unKnown: restOf([Monetaires, Obligations, Actions]) };
}

/** The rows of one type that weigh something in either period, by asset class, the largest of today first. */
function repartitionSectAct(
  placements: readonly Placement[],
  type: string,
  mtBrutWexil: number,
): BreakdownGroups {
  const rows = [...getAllLibelleCode(placements, type)]
    .flatMap(([libelleType, libelleCode]) =>
      CLASSES.map((codeSousType): BreakdownRow => {
        const counts = (line: LigneRepartition) =>
          line.type === type && line.libelleType === libelleType && line.codeSousType === codeSousType;
        const share = (period: Period) => shareOf(placements, period, mtBrutWexil, counts);
        return { libelleType, codeSousType, libelleCode, before: share('before'), after: share('after') };
      }),
    )
    .sort((a, b) => b.before - a.before);
  const groups: BreakdownGroups = {};
  for (const row of [...rows, unknownRepart(rows)]) {
    if (row.before > 0 || row.after > 0) (groups[row.codeSousType] ??= []).push(row);
  }
  return groups;
}

/** Label -> its code, for each label of a type. */
function getAllLibelleCode(placements: readonly Placement[], type: string): Map<string, string> {
  const plain = new NoSpaceAndSpecCharPipe();
  const codes = new Map<string, string>();
  for (const line of placements.flatMap(({ fond }) => fond.repartitionFondsWexIl)) {
    if (line.type === type && !codes.has(line.libelleType)) {
      codes.set(line.libelleType, plain.transform(`${type}.${line.codeType}`) ?? '');
    }
  }
  return codes;
}

function unknownRepart(rows: readonly BreakdownRow[]): BreakdownRow {
  const rest = (period: Period) => restOf(rows.map(row => row[period]));
  return {
    libelleType: 'Autres',
    codeSousType: 'unKnown',
    libelleCode: 'Autres',
    before: rest('before'),
    after: rest('after'),
  };
}

/** What has to be sold and bought to get from one allocation to the other. */
export function getDeltaPlacements(placements: readonly Omit<Placement, 'fond'>[]): DeltaPlacement {
  const side = (sign: 1 | -1): Mouvement[] =>
    placements
      .map(({ libelleFond, nbParts, before, after }) => {
        const montant = sign * sumAmounts([after.mtBrut, -before.mtBrut]);
        return {
          libelleFond,
          montant,
          nbParts: sign < 0 && montant > 0 ? getArrondis((nbParts * montant) / before.mtBrut, 4) : 0,
        };
      })
      .filter(({ montant }) => montant > 0)
      .sort((a, b) => b.montant - a.montant);
  return { rachat: side(-1), souscription: side(1) };
}
