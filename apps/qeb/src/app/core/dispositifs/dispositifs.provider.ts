import { inject, InjectionToken } from '@angular/core';
import { Actions, ofActionSuccessful, Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER, GlossimState } from '@zuv/comp';
import {
  type DispositifEntreprise,
  type Entreprise,
  type HistoriquePositions,
  OrganisationEnum,
  type OrganisationParametre,
  type PositionDispositif,
  type PositionFonds,
  type PositionsFondsMigrees,
} from '@zuv/models';
import {
  catchError,
  defer,
  distinctUntilChanged,
  filter,
  ignoreElements,
  map,
  merge,
  type Observable,
  of,
  switchMap,
  take,
} from 'rxjs';
import { AbondementRequest, GetDispositifsAbondablesReq } from '../entreprise/abondement/abondement.action';
import { AbondementState } from '../entreprise/abondement/abondement.state';
import type { CarteDispositif } from './cartes';
import { NewDispositifRequest } from './dispositifs.action';
import {
  DispositifHistPosRequest,
  NewDispositifByDateRequest,
  NewDispositifByDateSuccess,
  PositionsFondsMigreesRequest,
  PositionsFondsMigreesSuccess,
} from './history.action';
import { DispositifsState } from './dispositifs.state';
import { GetDispositifsRequest, GetEntrepriseRequest } from '../entreprise/entreprise.action';
import type { DispositifParam } from '../entreprise/entreprise.service';
import { EntrepriseState } from '../entreprise/entreprise.state';
import {
  GraphePilotePERRequest,
  GraphePiloteRequest,
  PutOptionsPilotage,
  PutOptionsPilotageSuccess,
} from './graphe-pilote/graphe-pilote.action';
import type { OptionsPilotage } from './graphe-pilote/graphe-pilote.service';
import { GraphePiloteState } from './graphe-pilote/graphe-pilote.state';
import { IndividuState } from '../individu/individu.state';
import { KbService } from '../egain/kb/kb.service';
import { OrganisationRequest } from '../organisation/organisation.action';
import { OrganisationState } from '../organisation/organisation.state';
import { Requests } from '../store/requests';
import type { DetailFond, GraphePilote, GraphePiloteParams } from './dispositifs.model';
import { toGraphePilote, toGraphePilotePer } from './graphe-pilote/graphe-pilote';

/** The day on which the retirement contracts were taken over. What they held before is kept elsewhere. */
const TAKEN_OVER = '2022-01-30';

const isThere = <T>(value: T | null | undefined): value is T => value !== null && value !== undefined;

/** What the saver owns, plan by plan. Loads that fail end their stream with the failure. */
export class DispositifsProviderImpl {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);
  private readonly requests = inject(Requests);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly kb = inject(KbService);

  private readonly idEntreprise$ = this.store.select(IndividuState.individu).pipe(
    map(individu => individu?.idEntreprise),
    filter(isThere),
  );

  /** Loads the plans where need be, and tells whether the saver has this one. */
  hasDispositif(code: string): Observable<boolean> {
    return this.store.dispatch(new NewDispositifRequest()).pipe(
      switchMap(() => this.store.select(DispositifsState.getCartes)),
      filter(isThere),
      map(cartes => cartes.some(({ codeDispositifMetier }) => codeDispositifMetier === code)),
      distinctUntilChanged(),
    );
  }

  /** Loads the plans where need be. */
  getCarteDispositif(code: string): Observable<CarteDispositif> {
    this.store.dispatch(new NewDispositifRequest());
    return this.store.select(DispositifsState.getCarteByCodeDispositif(code)).pipe(filter(isThere));
  }

  /** The sub-plans of a plan, or of a retirement contract by its number. */
  getPositionsSalarieDispositifDto(code: string): Observable<PositionDispositif[]> {
    this.store.dispatch(new NewDispositifRequest());
    return this.store.select(DispositifsState.getCartes).pipe(
      filter(isThere),
      map(cartes => {
        const carte = cartes.find(({ codeDispositifMetier }) => codeDispositifMetier === code);
        if (carte) {
          return carte.listeDispositifsDto.map(part => ({ ...part, nomCarteReference: carte.libelleCarte }));
        }
        const parts = cartes.flatMap(({ listeDispositifsDto }) => listeDispositifsDto);
        return parts.filter(({ numeroContratPER }) => numeroContratPER === code);
      }),
    );
  }

  /** Those of his company that receive matching. */
  getDispositifsAbondables(): Observable<DispositifEntreprise[]> {
    return this.ofCompany(
      idEnt => new GetDispositifsAbondablesReq(idEnt),
      () => AbondementState.dispositifsAbondables,
    );
  }

  /** Those that his company offers. */
  getDispositifs(dispositifParam: DispositifParam): Observable<DispositifEntreprise[]> {
    return this.ofCompany(
      idEnt => new GetDispositifsRequest({ idEnt, dispositifParam }),
      () => EntrepriseState.dispositifs,
    ).pipe(map(({ dispositifs }) => dispositifs));
  }

  /** His company lets him see gains and losses. */
  getPMV(): Observable<boolean> {
    return this.company().pipe(
      map(({ habilitationEntreprise }) => habilitationEntreprise?.flagInternetPval ?? false),
    );
  }

  /** What his company would still add to his payments this year; 0 where it doesn't offer to work that out. */
  getAbondementRestant(): Observable<number> {
    return this.company().pipe(
      switchMap(({ habilitationEntreprise: allowed }) =>
        allowed?.flagSimulateurAbd && allowed.flagCommunicationAbd
          ? this.ofCompany(
              idEnt => new AbondementRequest(idEnt),
              () => AbondementState.abondementRestant,
            )
          : of(0),
      ),
    );
  }

  /** The value of these sub-plans together (identifiers, separated by commas) over `duree` months. */
  getHistoriquePositionsParDispositif(
    codeDispositif: string,
    allDispositifIds: string,
    duree: number,
  ): Observable<HistoriquePositions> {
    return this.loadNewHistoriquePositionDispositif(codeDispositif, allDispositifIds, duree).pipe(
      switchMap(() => this.store.select(DispositifsState.getGrapheDispositif(`${codeDispositif}-${duree}`))),
      filter(isThere),
    );
  }

  private loadNewHistoriquePositionDispositif(codeDispositif: string, ids: string, duree: number) {
    return this.store.dispatch(
      new DispositifHistPosRequest({ codeDispositif, allDispositifIds: ids.split(','), duree }),
    );
  }

  /** The plan as it was on a past day, "yyyy-MM-dd". */
  getCarteAt(code: string, day: string): Observable<CarteDispositif> {
    const date = day.split('-').reverse().join('/');
    return this.getCarteDispositif(code).pipe(
      take(1),
      switchMap(carte => {
        const numAffilie = carte.listeDispositifsDto[0]?.numeroAffilieRetraite;
        const [answer$, load] =
          numAffilie && day < TAKEN_OVER
            ? [
                this.getDetailPlacements().pipe(map(positions => carteMigree(carte, positions))),
                () => this.loadHistoriquePositionsMigrees(code, numAffilie, date),
              ]
            : [this.getCartesDispositifByDate(code), () => this.loadCartesDispositifByDate(date)];
        return merge(answer$, defer(load).pipe(ignoreElements()));
      }),
    );
  }

  /** Starts loading the cards of a past day, "dd/MM/yyyy". */
  loadCartesDispositifByDate(date: string): Observable<void> {
    const individu = this.store.selectSnapshot(IndividuState.individu);
    const idEntWexIl = individu?.idEntWexIl || individu?.idEntWexIlAcces;
    // No company: a plan that he kept from an earlier one has a past too.
    return this.store.dispatch(new NewDispositifByDateRequest({ idEnt: null, idEntWexIl, date }));
  }

  /** A card for each such answer; without any holding where the saver had nothing in the plan that day. */
  getCartesDispositifByDate(code: string): Observable<CarteDispositif> {
    return this.actions.pipe(
      ofActionSuccessful(NewDispositifByDateSuccess),
      switchMap(({ payload }) => {
        const carte = payload.find(({ codeDispositifMetier }) => codeDispositifMetier === code);
        return carte ? of(carte) : this.getCarteDispositif(code).pipe(map(withoutHolding));
      }),
    );
  }

  /** Starts loading what a retirement contract held on a day before it was taken over. */
  loadHistoriquePositionsMigrees(numContrat: string, numAffilie: string, date: string): Observable<void> {
    return this.store.dispatch(new PositionsFondsMigreesRequest({ numContrat, numAffilie, date }));
  }

  /** The next such answer. */
  getDetailPlacements(): Observable<PositionsFondsMigrees> {
    return this.actions.pipe(
      ofActionSuccessful(PositionsFondsMigreesSuccess),
      take(1),
      map(({ payload }) => payload),
    );
  }

  /** Loads a glide path and gives the answer to this request, whatever others ask for meanwhile. */
  getGraphePilote(
    { id, numAffilie, isPER, ...choice }: GraphePiloteParams,
    { codePocheEpargneRetraite }: Pick<PositionDispositif, 'codePocheEpargneRetraite'>,
  ): Observable<GraphePilote> {
    const request = isPER
      ? new GraphePilotePERRequest({ id: id ?? '', numAffilie: numAffilie ?? '' })
      : new GraphePiloteRequest(choice);
    return this.store.dispatch(request).pipe(
      map(() => {
        if (isPER) {
          const answer = this.store.selectSnapshot(GraphePiloteState.graphePilotePer);
          return toGraphePilotePer(answer?.compartiments, codePocheEpargneRetraite);
        }
        const path = this.store.selectSnapshot(GraphePiloteState.graphePilote);
        return path && toGraphePilote(path);
      }),
      filter(isThere),
    );
  }

  /** Emits once the choice is saved; ends without a value when it is not. */
  putOptionsPilotage(idDispositif: string, pilotedOptions: OptionsPilotage): Observable<unknown> {
    return this.requests.ask(
      new PutOptionsPilotage({ idDispositif, OptionsPiloteParams: pilotedOptions }),
      PutOptionsPilotageSuccess,
    );
  }

  /** Nothing while another fund is the one that was opened last. */
  getActiveFond(idFond: string): Observable<DetailFond> {
    return this.store.select(DispositifsState.activeFond).pipe(
      filter(isThere),
      filter(({ idFonds }) => idFonds === idFond),
      map(active => {
        const { theme, displayPMV, codeDispositifMetier, showDetailParCompart, ...others } = active;
        const { originDetail, compartimentDetail, idEntr, ...fond } = others;
        const contexte = { theme, displayPMV, codeDispositifMetier, showDetailParCompart };
        return { ...contexte, originDetail, compartimentDetail, idEntr, fond };
      }),
    );
  }

  getDateMigrationParam(): Observable<OrganisationParametre> {
    this.store.dispatch(new OrganisationRequest(OrganisationEnum.DATE_MIGRATION));
    return this.store
      .select(OrganisationState.getParamOrga(OrganisationEnum.DATE_MIGRATION))
      .pipe(filter(isThere));
  }

  /** Portals of the knowledge base, by language; empty without one. */
  getIdKb(): Observable<Record<string, string[]>> {
    return this.kb.getPortails().pipe(catchError(() => of({})));
  }

  /** January first. */
  get months(): string[] {
    const name = new Intl.DateTimeFormat(this.store.selectSnapshot(GlossimState.activeLng), {
      month: 'long',
    });
    return Array.from({ length: 12 }, (_, month) => name.format(new Date(2000, month)));
  }

  translate(key: string): string {
    return this.glossim.translateKey(key);
  }

  get thousandsSep(): string {
    return this.store.selectSnapshot(GlossimState.thousandsSep);
  }

  get decimalPoint(): string {
    return this.store.selectSnapshot(GlossimState.decimalPoint);
  }

  private company(): Observable<Entreprise> {
    return this.ofCompany(
      id => new GetEntrepriseRequest({ id, entrepriseParam: { type: 'id', valeurExterne: false } }),
      id => EntrepriseState.getEntreprise(id),
    );
  }

  /** Asks again whenever the saver's record is loaded anew. Nothing comes of a failure: the pages are whole without. */
  private ofCompany<T>(
    request: (idEnt: string) => object,
    selector: (idEnt: string) => (state: never) => T | undefined,
  ): Observable<T> {
    return this.idEntreprise$.pipe(
      switchMap(idEnt => {
        this.store.dispatch(request(idEnt)).subscribe({ error: () => undefined });
        return this.store.select(selector(idEnt) as (state: object) => T | undefined);
      }),
      filter(isThere),
    );
  }
}

const withoutHolding = (carte: CarteDispositif): CarteDispositif => ({
  ...carte,
  listeDispositifsDto: [],
  mtBrutWexil: 0,
  mtBrut: 0,
  mtBrutDispo: 0,
});

/** The funds of that time are not told apart by management: all stand under the managed part. Neither part had a name. */
function carteMigree(carte: CarteDispositif, positions: PositionsFondsMigrees): CarteDispositif {
  const [first] = carte.listeDispositifsDto;
  const part = (
    modeGestionDispositif: string,
    mtBrut: number,
    positionsSalarieFondsDto: PositionFonds[],
  ) => ({
    ...first!,
    libelleDispositif: '',
    modeGestionDispositif,
    mtBrut,
    positionsSalarieFondsDto,
  });
  return {
    ...carte,
    mtBrut: positions.positionsTotales,
    listeDispositifsDto: [
      part('PILOTE', positions.totalPilote, positions.listPositionsSalarieDispositifsDto),
      part('LIBRE', positions.totalLibre, []),
    ],
  };
}

export const DISPOSITIFS_PROVIDER = new InjectionToken<DispositifsProviderImpl>('DISPOSITIFS_PROVIDER', {
  factory: () => new DispositifsProviderImpl(),
});
