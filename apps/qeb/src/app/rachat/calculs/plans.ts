import type { FondsEligible, PositionEligible } from '@zuv/models';
import { groupBy, removeDuplicates, sumAmounts } from '@zuv/utils';
import type { ChoixRemboursement } from '../../core/rachat/rachat.model';
import { sortByCodeRegroupement } from '../../core/utils/plan-order';

/** Begins the key of a line that stands for a whole managed sub-plan. */
export const PILOTE = 'pilote-';

export const mtEligibleOf = (
  position: Pick<PositionEligible, 'mtBrutDispoTot' | 'mtBrutIndispoTot'>,
): number => sumAmounts([position.mtBrutDispoTot, position.mtBrutIndispoTot]);

export const isVvdf = ({ naturePoche }: { naturePoche: string }): boolean => naturePoche === 'VVDF';

/** What a kind of withdrawal can draw on. */
export function positionsRetenues(
  positions: readonly PositionEligible[],
  choix?: ChoixRemboursement,
): PositionEligible[] {
  return positions.filter(position => choix !== 'TOTAL-VVDF' || !isVvdf(position));
}

export interface EpargneGlobal {
  epargneTotal: number;
  /** Without the deductible payments. */
  epargneVvdf: number;
  allFonds: (FondsEligible['fondOrigine'] & { isFromVVDF: boolean })[];
}

export function epargneGlobalOf(positions: readonly PositionEligible[]): EpargneGlobal {
  return {
    epargneTotal: sumAmounts(positions.map(mtEligibleOf)),
    epargneVvdf: sumAmounts(positionsRetenues(positions, 'TOTAL-VVDF').map(mtEligibleOf)),
    allFonds: positions.flatMap(position =>
      position.fonds.map(({ fondOrigine }) => ({ ...fondOrigine, isFromVVDF: isVvdf(position) })),
    ),
  };
}

/** The funds that a total withdrawal sells, each once. */
export function fondsVendus(
  { allFonds }: EpargneGlobal,
  choix: ChoixRemboursement,
): EpargneGlobal['allFonds'] {
  return removeDuplicates(
    allFonds.filter(({ isFromVVDF }) => choix !== 'TOTAL-VVDF' || !isFromVVDF),
    'idFonds',
  );
}

/** The sub-plans of one plan code, taken together. */
export interface PlanRachetable extends PositionEligible {
  parts: PositionEligible[];
  /** What the saver takes of it, once he has chosen. */
  mtRenseigne?: number;
}

export function plansOf(positions: readonly PositionEligible[]): PlanRachetable[] {
  return Object.values(groupBy(positions, 'codeDispositifMetier'))
    .map((parts): PlanRachetable => ({
      ...parts[0]!,
      parts,
      mtBrutDispoTot: sumAmounts(parts.map(part => part.mtBrutDispoTot)),
      mtBrutIndispoTot: sumAmounts(parts.map(part => part.mtBrutIndispoTot)),
      mtNonEligible: sumAmounts(parts.map(part => part.mtNonEligible)),
    }))
    .sort(sortByCodeRegroupement());
}

const isMultiEntreprise = (plans: readonly { libelleEntreprise: string }[]): boolean =>
  new Set(plans.map(({ libelleEntreprise }) => libelleEntreprise)).size > 1;

/** A plan's name, with its company's where the list has several. */
export function planName(
  plan: Pick<PositionEligible, 'libelleDispositifMetier' | 'libelleEntreprise'>,
  among: readonly { libelleEntreprise: string }[],
): string {
  return isMultiEntreprise(among)
    ? `${plan.libelleDispositifMetier} (${plan.libelleEntreprise})`
    : plan.libelleDispositifMetier;
}

/** What an amount can be entered for: a fund, or a whole managed sub-plan. */
export interface Ligne {
  /** In its section's entries. */
  key: string;
  /** The sub-plan that it sells from. */
  position: PositionEligible;
  /** Absent for a managed sub-plan. */
  fond?: FondsEligible;
  mtBrutDispo: number;
  mtBrutIndispo: number;
}

export interface Section {
  position: PositionEligible;
  lignes: Ligne[];
}

/** A managed sub-plan is offered once: under the free one of its pocket, else in a section of its own. */
export function sectionsOf(positions: readonly PositionEligible[]): Section[] {
  const linkedTo = ({ dispositifsPiloteLies }: PositionEligible) =>
    positions.filter(one =>
      dispositifsPiloteLies.some(({ idDispositif }) => idDispositif === one.idDispositif),
    );
  const linked = positions.flatMap(linkedTo);
  return positions
    .filter(position => !linked.includes(position))
    .map(position => ({
      position,
      lignes:
        position.modeGestionDispositif === 'PILOTE'
          ? [lignePilotee(position)]
          : [
              ...linkedTo(position).map(lignePilotee),
              ...position.fonds.map(fond => ligneFond(position, fond)),
            ],
    }));
}

function lignePilotee(position: PositionEligible): Ligne {
  const { idDispositif, fonds } = position;
  return {
    key: PILOTE + idDispositif,
    position,
    mtBrutDispo: sumAmounts(fonds.map(fond => fond.mtBrutDispo)),
    mtBrutIndispo: sumAmounts(fonds.map(fond => fond.mtBrutIndispo)),
  };
}

function ligneFond(position: PositionEligible, fond: FondsEligible): Ligne {
  return {
    key: fond.idFonds,
    position,
    fond,
    mtBrutDispo: fond.mtBrutDispo,
    mtBrutIndispo: fond.mtBrutIndispo,
  };
}

/** The most that can be taken of a fund or a line. */
export function maxOf(held: Pick<Ligne, 'mtBrutDispo' | 'mtBrutIndispo'>, excludeDispo: boolean): number {
  return sumAmounts([excludeDispo ? 0 : held.mtBrutDispo, held.mtBrutIndispo]);
}
