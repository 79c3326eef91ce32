import { type Compartiment, PanachageModeGestionEnum, type RepartitionCible } from '@zuv/models';
import { sumAmounts, toPercents } from '@zuv/utils';
import { partOf } from '../../core/panachage/repartition-cible';
import {
  type CompartmentLine,
  type CompartmentStart,
  linesOf,
} from '../../shared/allocation/compartment-allocation';

const inForce = ({ pourcentage }: CompartmentLine) => pourcentage;

const sharesIn =
  ({ investissementAHorizon: managed, investissementsLibres: funds }: RepartitionCible) =>
  ({ fond }: CompartmentLine) =>
    (fond ? funds.find(({ idFonds }) => idFonds === fond.idFonds) : managed)?.pourcentage;

/**
 * Each line's part of the savings held. A fund that takes no money any more starts with none: its part is left to place.
 * While a fund's amount isn't known, the managed part would seem to hold it too: then the allocation in force.
 */
function heldIn(compartiment: Compartiment): CompartmentStart['shareOf'] {
  const { montantEncours } = compartiment;
  const lines = linesOf(compartiment);
  const funds = lines.flatMap(({ fond }) => fond ?? []);
  if (funds.some(({ mtBrut }) => !Number.isFinite(mtBrut))) return inForce;
  const managed = sumAmounts([montantEncours, ...funds.map(({ mtBrut }) => -mtBrut)]);
  const percents = toPercents(
    lines.map(({ fond }) => fond?.mtBrut ?? managed),
    montantEncours,
  );
  return ({ key, fond }) => (fond?.fondsVerrouille ? 0 : percents[lines.findIndex(line => line.key === key)]);
}

/**
 * How a form opens: with the saver's own allocation, else with the one in force.
 * @param moved the compartment whose savings are to be allocated anew: its form opens with what is held
 */
export function startOf(repartition?: RepartitionCible, moved?: Compartiment): CompartmentStart {
  if (!repartition && moved) return { shareOf: heldIn(moved) };
  if (!repartition || repartition.modified === false) return { shareOf: inForce, isApplied: !!repartition };
  return {
    shareOf: sharesIn(repartition),
    profilDeRisque: repartition.investissementAHorizon?.profilDeRisque,
  };
}

/** The lines of a recap: those that take something, of a target allocation or of the one in force. */
export function recapRows(compartiment: Compartiment, repartition?: RepartitionCible) {
  const shareOf = repartition ? sharesIn(repartition) : inForce;
  const profil =
    repartition?.investissementAHorizon?.profilDeRisque ??
    partOf(compartiment, PanachageModeGestionEnum.PILOTE)?.profilDeRisque;
  return linesOf(compartiment)
    .map(line => ({ label: line.label, profil: line.fond ? null : profil, pourcentage: shareOf(line) ?? 0 }))
    .filter(({ pourcentage }) => pourcentage > 0);
}

/** The saver wants another share or another profile than those in force. */
export function isModified(compartiment: Compartiment, repartition: RepartitionCible): boolean {
  return JSON.stringify(recapRows(compartiment, repartition)) !== JSON.stringify(recapRows(compartiment));
}
