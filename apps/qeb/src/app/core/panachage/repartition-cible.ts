import {
  type Affiliation,
  type Compartiment,
  PanachageModeGestionEnum,
  type PanachagePerimetreEnum,
  type PartCompartiment,
  type RepartitionCible,
} from '@zuv/models';
import { getArrondis, sumAmounts } from '@zuv/utils';

/** What the saver has entered for a compartment. */
export interface AllocationSaisie {
  numContrat: string;
  codeCompartiment: string;
  choixPerimetre?: PanachagePerimetreEnum;
  /** In the order of the screen. The key is the managed part's `idDispositif`, or a free fund's `idFonds`. */
  lignes: readonly { key: string; montant: number | null; profilDeRisque?: string | null }[];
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
  const used = lignes.filter(({ montant }) => (montant ?? 0) > 0);
  const percents = toWhole(used.map(({ montant }) => getArrondis((montant! / base) * 100, 2)));
  const kept = used.map((line, index) => ({ ...line, pourcentage: percents[index]! }));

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
          profilDeRisque: managed.profilDeRisque || pilote.profilDeRisque || pilote.profilsDisponible?.[0],
          pourcentage: managed.pourcentage,
        },
      }),
    investissementsLibres: kept.flatMap(({ key, pourcentage }) =>
      funds.filter(({ idFonds }) => idFonds === key).map(fund => ({ ...fund, pourcentage })),
    ),
  };
}

/** The line that passes 100 is trimmed; what is missing goes to the first of the smallest. */
function toWhole(percents: readonly number[]): number[] {
  let left = 100;
  const trimmed = percents.map(percent => {
    const taken = Math.min(percent, left);
    left = sumAmounts([left, -taken]);
    return taken;
  });
  const smallest = trimmed.indexOf(Math.min(...trimmed.filter(percent => percent > 0)));
  return trimmed.map((percent, index) => (index === smallest ? sumAmounts([percent, left]) : percent));
}
