import { type Compartiment, PanachageModeGestionEnum, type RepartitionCible } from '@zuv/models';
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

/** How a form opens: with the saver's own allocation, else with the one in force. */
export function startOf(repartition?: RepartitionCible): CompartmentStart {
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
