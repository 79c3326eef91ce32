import { type Compartiment, PanachageModeGestionEnum, type RepartitionCible } from '@zuv/models';
import { partOf } from '../../core/panachage/repartition-cible';
import { type CompartmentStart, linesOf } from '../../shared/allocation/compartment-allocation';

/** An allocation without any line means the one in force. */
const hasLines = ({ investissementAHorizon, investissementsLibres }: RepartitionCible) =>
  !!investissementAHorizon || investissementsLibres.length > 0;

/** The shares and the profile of a target allocation; those in force where there is none. */
export function startOf(repartition: RepartitionCible | undefined): CompartmentStart {
  if (!repartition || !hasLines(repartition)) {
    return { shareOf: ({ pourcentage }) => pourcentage, isApplied: !!repartition };
  }
  const { investissementAHorizon: managed, investissementsLibres: funds } = repartition;
  return {
    shareOf: ({ fond }) =>
      (fond ? funds.find(({ idFonds }) => idFonds === fond.idFonds) : managed)?.pourcentage,
    profilDeRisque: managed?.profilDeRisque,
  };
}

/** The lines of a recap: those that take something. */
export function recapRows(compartiment: Compartiment, repartition: RepartitionCible) {
  const { shareOf, profilDeRisque } = startOf(repartition);
  const profil = profilDeRisque ?? partOf(compartiment, PanachageModeGestionEnum.PILOTE)?.profilDeRisque;
  return linesOf(compartiment)
    .map(line => ({ label: line.label, profil: line.fond ? null : profil, pourcentage: shareOf(line) ?? 0 }))
    .filter(({ pourcentage }) => pourcentage > 0);
}

/** The saver wants another share or another profile than those in force. */
export function isModified(compartiment: Compartiment, repartition: RepartitionCible): boolean {
  const inForce = { ...repartition, investissementAHorizon: undefined, investissementsLibres: [] };
  return (
    JSON.stringify(recapRows(compartiment, repartition)) !== JSON.stringify(recapRows(compartiment, inForce))
  );
}
