import type {
  CompartimentPer,
  DispositifEligible,
  Entreprise,
  Individu,
  PositionDispositif,
} from '@zuv/models';
import type { ContratCompartiments } from '../../core/arbitrage/arbitrage.model';
import { sortByCodeRegroupement } from '../../core/utils/plan-order';

/** What the home of the switch offers, and what stands against it. */
export interface Accueil {
  dispositifsEligibles: PlanArbitrable[];
  /** Empty while the switch inside contracts is closed. */
  contratsPer: ContratCompartiments[];
  entreprises: Entreprise[];
  isOppositionIndividu: boolean;
  isUsPerson: boolean;
  isPanachageActif: boolean;
}

/** One pocket of a plan, whichever way its parts are managed. */
export interface PlanArbitrable {
  idDispositif: string;
  idEntreprise: string;
  codeRegroupement: string;
  ordreAffichage: number;
  plan: PositionDispositif;
  /** One sub-plan for each plan and pocket that its funds may go to. */
  cibles: PositionDispositif[];
}

/** A null counts as an opposition: only the empty text, or the explicit right, says that there is none. */
export function isOppositionIndividu(
  individu: Partial<Pick<Individu, 'oppositionIndividu' | 'oppositionArbitrageAutorise'>>,
): boolean {
  const { oppositionIndividu, oppositionArbitrageAutorise } = individu;
  return oppositionIndividu !== undefined && oppositionIndividu !== '' && !oppositionArbitrageAutorise;
}

export function getDispositifsEligibles(
  eligibles: readonly DispositifEligible[],
  dispositifs: readonly PositionDispositif[],
  entreprises: readonly Entreprise[],
): PlanArbitrable[] {
  const isOpen = ({ idEntreprise, flagArbitrage, flagTransfert }: DispositifEligible) =>
    (flagArbitrage || flagTransfert) &&
    entreprises.find(one => one.idEntreprise === idEntreprise)?.habilitationEntreprise.flagInternetARB ===
      true;
  const held = ({ idDispositif }: { idDispositif: string }) =>
    dispositifs.filter(one => one.idDispositif === idDispositif);

  return onePerPocket(eligibles.filter(isOpen))
    .flatMap(eligible =>
      held(eligible).map(plan => ({
        idDispositif: plan.idDispositif,
        idEntreprise: eligible.idEntreprise,
        codeRegroupement: plan.codeRegroupement,
        ordreAffichage: plan.ordreAffichageDispositif,
        plan,
        cibles: onePerPocket(eligible.fonds.flatMap(fond => fond.dispositifsCible.dispositifs).flatMap(held)),
      })),
    )
    .sort(sortByCodeRegroupement());
}

function onePerPocket<T extends { codeDispositifMetier: string; naturePoche: string | null }>(
  list: T[],
): T[] {
  const seen = new Set<string>();
  return list.filter(({ codeDispositifMetier, naturePoche }) => {
    const pocket = `${codeDispositifMetier} ${naturePoche}`;
    return !seen.has(pocket) && seen.add(pocket);
  });
}

/** The companies of the plans, then those met through contracts alone. */
export function getEntrepriseFiltre(
  dispositifs: readonly { idEntreprise: string }[],
  contrats: readonly { idEntreprise: string }[],
  entreprises: readonly Entreprise[],
): Entreprise[] {
  const ids = new Set([...dispositifs, ...contrats].map(({ idEntreprise }) => idEntreprise));
  return [...ids].flatMap(id => entreprises.find(({ idEntreprise }) => idEntreprise === id) ?? []);
}

/** The chosen one, else the first. */
export function getCompartiment(contrat: ContratCompartiments, code: string): CompartimentPer | undefined {
  return contrat.compartiments?.find(({ codeCompartiment }) => !code || codeCompartiment === code);
}

/** Key of the sentence that says why a compartment can't be switched. */
export function getBlocage({ arbitrageEnCours, flagChgModeGestion }: CompartimentPer): string | null {
  if (arbitrageEnCours) return 'arbitrage#accueil.compartiment_en_cours';
  if (flagChgModeGestion === 'T') return 'arbitrage#accueil.compartiment_transfert';
  return flagChgModeGestion === 'N' ? 'arbitrage#accueil.compartiment_ferme' : null;
}
