import {
  type Affiliation,
  type Compartiment,
  PanachageModeGestionEnum,
  type OrdreRepartition,
  type PanachagePerimetreEnum,
  type PartCompartiment,
  type RepartitionCible,
} from '@zuv/models';
import { getArrondis, sumAmounts } from '@zuv/utils';

export interface LigneSaisie {
  /** The managed part's `idDispositif`, or a free fund's `idFonds`. */
  key: string;
  montant: number | null;
  profilDeRisque?: string | null;
}

/** What the saver has entered for a compartment. */
export interface AllocationSaisie {
  numContrat: string;
  codeCompartiment: string;
  choixPerimetre?: PanachagePerimetreEnum;
  /** In the order of the screen. */
  lignes: readonly LigneSaisie[];
}

export function partOf(
  { dispositifs }: Compartiment,
  mode: PanachageModeGestionEnum,
): PartCompartiment | undefined {
  return dispositifs.find(({ modeGestion }) => modeGestion === mode);
}

/**
 * The target allocation of what was entered, in percentages that add up to 100.
 * @param base what the entries are parts of: an amount in euros, or 100
 */
export function buildRepartitionCible(
  affiliation: Affiliation,
  { numContrat, codeCompartiment, choixPerimetre, lignes }: AllocationSaisie,
  base: number,
): RepartitionCible {
  const compartiment = affiliation.compartiments.find(one => one.codeCompartiment === codeCompartiment)!;
  const kept = pourcentagesCible(lignes, base);

  const pilote = partOf(compartiment, PanachageModeGestionEnum.PILOTE);
  const managed = kept.find(({ key }) => key === pilote?.idDispositif);
  const funds = partOf(compartiment, PanachageModeGestionEnum.LIBRE)?.fonds ?? [];
  return {
    nomContrat: affiliation.nomContrat,
    numContrat,
    codeCompartiment,
    perimetre: choixPerimetre,
    ...(pilote &&
      managed && {
        investissementAHorizon: {
          idDispositif: pilote.idDispositif,
          type: pilote.type,
          naturePoche: pilote.poche,
          profilDeRisque: managed.profilDeRisque || pilote.profilDeRisque || undefined,
          pourcentage: managed.pourcentage,
        },
      }),
    investissementsLibres: kept.flatMap(({ key, pourcentage }) =>
      funds.filter(({ idFonds }) => idFonds === key).map(fund => ({ ...fund, pourcentage })),
    ),
  };
}

/**
 * The lines that count, in percent of `base`. The one that passes 100 is trimmed; what is missing to 100 is the
 * `complement` of the first of the smallest, and counted in its percentage. With a base of 0 the entries are percentages already.
 */
export function pourcentagesCible(lignes: readonly LigneSaisie[], base: number) {
  // As in any record, keys that are whole numbers come first: the insurer's order decides who takes an odd hundredth.
  const ordered = Object.values(Object.fromEntries(lignes.map(line => [line.key, line])));
  let left = 100;
  const kept = ordered.flatMap(line => {
    const asked = getArrondis(((line.montant ?? 0) / (base || 100)) * 100, 2);
    if (asked <= 0) return [];
    const pourcentage = Math.min(asked, left);
    left = sumAmounts([left, -pourcentage]);
    return { ...line, pourcentage };
  });
  const least = Math.min(...kept.map(({ pourcentage }) => pourcentage));
  const smallest = kept.find(({ pourcentage }) => pourcentage === least);
  return kept.map(line => {
    const complement = line === smallest ? left : 0;
    return { ...line, complement, pourcentage: sumAmounts([line.pourcentage, complement]) };
  });
}

/**
 * What the back end is told of a target allocation. A managed part that takes nothing is left out; without a profile it
 * keeps its own.
 */
export function buildPostArbitrage(repartition: RepartitionCible): OrdreRepartition {
  const { perimetre, investissementAHorizon, investissementsLibres } = repartition;
  const { pourcentage, profilDeRisque } = investissementAHorizon ?? {};
  return {
    perimetre,
    ...(pourcentage && { investissementAHorizon: { pourcentage, profilDeRisque } }),
    investissementsLibres: investissementsLibres.map(({ idFonds, pourcentage }) => ({
      idFonds,
      pourcentage,
    })),
  };
}
