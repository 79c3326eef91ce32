import { InjectionToken } from '@angular/core';
import type {
  DispositifEntreprise,
  HistoriquePositions,
  OrganisationParametre,
  PositionDispositif,
  PositionsFondsMigrees,
} from '@zuv/models';
import type { Observable } from 'rxjs';
import type { CarteDispositif } from './cartes';
import type { DetailFond, GraphePilote, GraphePiloteParams } from './dispositifs.model';
import type { DispositifParam } from '../entreprise/entreprise.service';
import type { OptionsPilotage } from './graphe-pilote/graphe-pilote.service';
import { DispositifsProviderImpl } from './dispositifs-provider.impl';

/** What the saver owns, plan by plan. Loads that fail end their stream with the failure. */
export interface DispositifsProvider {
  /** Loads the plans where need be, and tells whether the saver has this one. */
  hasDispositif(codeDispositifMetier: string): Observable<boolean>;
  /** Loads the plans where need be. */
  getCarteDispositif(codeDispositifMetier: string): Observable<CarteDispositif>;
  /** The sub-plans of a plan, or of a retirement contract by its number. */
  getPositionsSalarieDispositifDto(code: string): Observable<PositionDispositif[]>;
  /** Those of his company that receive matching. */
  getDispositifsAbondables(): Observable<DispositifEntreprise[]>;
  /** Those that his company offers. */
  getDispositifs(parameters: DispositifParam): Observable<DispositifEntreprise[]>;
  /** His company lets him see gains and losses. */
  getPMV(): Observable<boolean>;
  /** What his company would still add to his payments this year; 0 where it doesn't offer to work that out. */
  getAbondementRestant(): Observable<number>;

  /** The value of these sub-plans together (identifiers, separated by commas) over `duree` months. */
  getHistoriquePositionsParDispositif(
    codeDispositif: string,
    allDispositifIds: string,
    duree: number,
  ): Observable<HistoriquePositions>;

  /** The plan as it was on a past day, "yyyy-MM-dd". */
  getCarteAt(codeDispositifMetier: string, day: string): Observable<CarteDispositif>;
  /** Starts loading the cards of a past day, "dd/MM/yyyy". */
  loadCartesDispositifByDate(date: string): Observable<void>;
  /** A card for each such answer; without any holding where the saver had nothing in the plan that day. */
  getCartesDispositifByDate(codeDispositifMetier: string): Observable<CarteDispositif>;
  /** Starts loading what a retirement contract held on a day before it was taken over. */
  loadHistoriquePositionsMigrees(numContrat: string, numAffilie: string, date: string): Observable<void>;
  /** The next such answer. */
  getDetailPlacements(): Observable<PositionsFondsMigrees>;

  /** Loads a glide path and gives the answer to this request, whatever others ask for meanwhile. */
  getGraphePilote(
    params: GraphePiloteParams,
    dispositif: Pick<PositionDispositif, 'codePocheEpargneRetraite'>,
  ): Observable<GraphePilote>;
  /** Emits once the choice is saved; ends without a value when it is not. */
  putOptionsPilotage(idDispositif: string, pilotedOptions: OptionsPilotage): Observable<unknown>;

  /** Nothing while another fund is the one that was opened last. */
  getActiveFond(idFond: string): Observable<DetailFond>;
  getDateMigrationParam(): Observable<OrganisationParametre>;
  /** Portals of the knowledge base, by language; empty without one. */
  getIdKb(): Observable<Record<string, string[]>>;

  /** January first. */
  readonly months: string[];
  translate(key: string): string;
  readonly thousandsSep: string;
  readonly decimalPoint: string;
}

export const DISPOSITIFS_PROVIDER = new InjectionToken<DispositifsProvider>('DISPOSITIFS_PROVIDER', {
  factory: () => new DispositifsProviderImpl(),
});
