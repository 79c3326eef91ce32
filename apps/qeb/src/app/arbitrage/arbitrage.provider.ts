import { InjectionToken, type Signal } from '@angular/core';
import type { Alerte, ArbitragePost, AvoirsEligibles, SyntheseArbitrage } from '@zuv/models';
import type { Observable } from 'rxjs';
import type { AlerteRendue, Categorie } from '../core/alerte/alerte.model';
import type {
  AccueilForm,
  ArbitrageEntries,
  ChoixCible,
  ChoixSource,
  DatesVl,
} from '../core/arbitrage/arbitrage.model';
import type { CredentialOrSMSCode } from '../core/constants/confirm-operation';
import type { Accueil } from './accueil/accueil';
import type { DatesFonds, PlanSource } from './arbitrage.types';
import type { Ordre } from './recap/ordre';

/** The switch between the funds of plans, and the home that it shares with the switch inside a contract. */
export interface ArbitrageProvider {
  /** What the saver has answered so far. */
  readonly entries: Signal<ArbitrageEntries>;
  /** The summary and the request, once all steps are answered. */
  readonly ordre: Signal<Ordre | undefined>;
  readonly avoirsEligibles: Signal<AvoirsEligibles[]>;
  /** The plan chosen on the home, with its sub-plans. */
  readonly planSource: PlanSource | undefined;
  clear(): void;

  // Home
  getAccueil(): Observable<Accueil>;
  setChoix(choix: AccueilForm | undefined): void;
  /** Those of all steps. */
  loadAlertes(): void;
  getAlertes(categorie: Categorie): Observable<Alerte[]>;
  getCommunications(categorie: Categorie): Observable<AlerteRendue[]>;

  // Source and targets
  /** Loads the holdings of the chosen plan; gives the day on which each fund would be sold. */
  getAvoirsEligibles(): Observable<DatesFonds>;
  /** Also finds where that source may go. */
  setSource(source: ChoixSource, dates: DatesVl | undefined): void;
  /** Euros by plan code; without them the split and the target funds start afresh. */
  setRepartition(repartition: ArbitrageEntries['repartition']): void;
  setCible(codeDispositifMetier: string, choix: ChoixCible): void;
  /** When these funds would be sold. */
  getFondsVlSource(idsFonds: readonly string[]): Observable<DatesFonds>;
  /** When these funds would be bought, once the source is paid. */
  getFondsVlCible(idsFonds: readonly string[]): Observable<DatesFonds>;
  /** Code of the risk profile of a managed part. */
  getProfilRisque(idDispositif: string): string | undefined;

  // Sending
  /** Ends without an answer when it is refused: `ARBITRAGE_VALIDATION_ERROR` then says why. */
  postArbitragesEtendus(body: ArbitragePost & CredentialOrSMSCode): Observable<SyntheseArbitrage>;
  getNomEntreprise(idEntreprise: string | null): string | undefined;
}

export const ARBITRAGE_PROVIDER = new InjectionToken<ArbitrageProvider>('ARBITRAGE_PROVIDER');
