import {
  type Compartiment,
  type OptionsArbitrage,
  PanachagePerimetreEnum as Perimetre,
  type ResultatPanachage,
} from '@zuv/models';
import { getArrondis } from '@zuv/utils';

export function perimetresOf({ flux, stock }: OptionsArbitrage): Perimetre[] {
  return [
    ...(flux ? [Perimetre.FLUX] : []),
    ...(stock ? [Perimetre.STOCK] : []),
    ...(flux && stock ? [Perimetre.FLUX_STOCK] : []),
  ];
}

/** Key of the sentence that says why a scope is closed. */
export function motifRejet({ motifRejetFlux, motifRejetStock }: OptionsArbitrage): string {
  const isBusy = [motifRejetFlux, motifRejetStock].includes('OPERATION_EN_COURS');
  return `panachage#ui.page.arbitrage.perimetre.${isBusy ? 'INFO_OP_EN_COURS' : 'INFO_PROBLEME_PARAMETRAGE'}`;
}

/** The euros that a switch moves; undefined where there are only percentages. */
export function montantArbitre({ montantEncours }: Compartiment, perimetre?: Perimetre): number | undefined {
  return (perimetre !== Perimetre.FLUX && getArrondis(montantEncours, 2)) || undefined;
}

/** What the confirmation of a switch shows. */
export interface SyntheseCompartiment {
  statut: string;
  referenceOperation?: string;
  nomEntreprise: string;
  perimetre: Perimetre;
}

/** The insurer answers without a status for a switch of the holdings that he has not carried out. */
export function syntheseOf(
  result: Partial<ResultatPanachage>,
  perimetre: Perimetre,
  nomEntreprise: string,
): SyntheseCompartiment {
  return {
    statut: result.statut || (perimetre === Perimetre.STOCK ? 'ANNULE' : 'FIN_SAISIE'),
    referenceOperation: result.referenceOperation || result.message,
    nomEntreprise,
    perimetre,
  };
}
