import { computed, inject, InjectionToken } from '@angular/core';
import { Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import {
  type Alerte,
  type ArbitragePost,
  Categorie,
  type CredentialOrSMSCode,
  OrganisationEnum,
  type PositionDispositif,
  type SyntheseArbitrage,
} from '@zuv/models';
import { frenchDay, later } from '@zuv/utils';
import { catchError, forkJoin, map, type Observable, of, switchMap, throwError } from 'rxjs';
import { AlerteUtilService } from '../core/alerte/alerte-util.service';
import { AlerteRequest } from '../core/alerte/alerte.action';
import type { AlerteRendue } from '../core/alerte/alerte.model';
import { AlerteState } from '../core/alerte/alerte.state';
import {
  ClearArbitrage,
  GetAvoirsEligiblesRequest,
  GetCompartimentsPerRequest,
  GetDispositifsEligiblesRequest,
  PostArbitragesEtendusRequest,
  PostArbitragesEtendusSuccess,
  SetArbitrageEntries,
} from '../core/arbitrage/arbitrage.action';
import type {
  AccueilForm,
  ArbitrageEntries,
  ChoixCible,
  ChoixSource,
  ContratCompartiments,
  DatesVl,
} from '../core/arbitrage/arbitrage.model';
import { ArbitrageService } from '../core/arbitrage/arbitrage.service';
import { ArbitrageState } from '../core/arbitrage/arbitrage.state';
import { NewDispositifRequest } from '../core/dispositifs/dispositifs.action';
import { DispositifsState } from '../core/dispositifs/dispositifs.state';
import { GetFondVlRequest } from '../core/dispositifs/fond/fond.action';
import { FondState } from '../core/dispositifs/fond/fond.state';
import { GetALLEntrepriseRequest } from '../core/entreprise/entreprise.action';
import { EntrepriseState } from '../core/entreprise/entreprise.state';
import { IndividuContratsPerRequest } from '../core/individu/holdings.action';
import { IndividuState } from '../core/individu/individu.state';
import { AccountKeeper } from '../core/organisation/account-keeper';
import { OrganisationRequest } from '../core/organisation/organisation.action';
import { PanachageActivation } from '../core/panachage/panachage-activation';
import { Requests } from '../core/store/requests';
import { filterContratsPer } from '../core/utils/contrats-per';
import { isDoddFranck } from '../core/utils/us-person';
import {
  type Accueil,
  getDispositifsEligibles,
  isOppositionIndividu,
  type PlanArbitrable,
} from './accueil/accueil';
import type { DatesFonds, PlanSource } from './arbitrage.types';
import { getFondsCibles, getPlanSource } from './choix-source/sources';
import { getOrdre } from './recap/ordre';

const CATEGORIES = [
  Categorie.ARBITRAGE_ACCUEIL_ALERTE,
  Categorie.ARBITRAGE_ACCUEIL_SLIDER_TOP,
  Categorie.ARBITRAGE_ACCUEIL_POPIN,
  Categorie.ARBITRAGE_FONDS_POPIN,
  Categorie.ARBITRAGE_RECAP_SLIDER_BOTTOM,
];

const tomorrow = () => later(frenchDay(), { days: 1 });

/** The switch between the funds of plans, and the home that it shares with the switch inside a contract. */
export class ArbitrageProviderImpl {
  private readonly alertes = inject(AlerteUtilService);
  private readonly keeper = inject(AccountKeeper);
  private readonly panachage = inject(PanachageActivation);
  private readonly requests = inject(Requests);
  private readonly service = inject(ArbitrageService);
  private readonly store = inject(Store);

  /** What the saver has answered so far. */
  readonly entries = this.store.selectSignal(ArbitrageState.entries);
  readonly avoirsEligibles = this.store.selectSignal(ArbitrageState.avoirsEligibles);
  private readonly dispositifs = this.store.selectSignal(DispositifsState.allDispositifs);
  /** The summary and the request, once all steps are answered. */
  readonly ordre = computed(() => getOrdre(this.entries(), this.avoirsEligibles()));

  /** The plan chosen on the home, with its sub-plans. */
  get planSource(): PlanSource | undefined {
    const eligibles = this.store.selectSnapshot(ArbitrageState.dispositifsEligibles) ?? [];
    return getPlanSource(eligibles, this.entries().arbitrageAccueilForm?.choixDispositif);
  }

  clear(): void {
    this.store.dispatch(new ClearArbitrage());
  }

  // Home

  getAccueil(): Observable<Accueil> {
    const plans = this.store.dispatch([
      new GetALLEntrepriseRequest(),
      new GetDispositifsEligiblesRequest(),
      new NewDispositifRequest(),
    ]);
    const activation = new OrganisationRequest(OrganisationEnum.ACTIVATION_ARBITRAGE_PER);
    return forkJoin([plans, this.panachage.load(), this.store.dispatch(activation)]).pipe(
      switchMap(() => this.getContratsPer()),
      // Plans are then offered alone: without the keeper's switches a contract would open the wrong pages.
      // Who has no plan to switch is told of the failure.
      catchError((failure: unknown) =>
        plans.pipe(switchMap(() => (this.dispositifsEligibles.length ? of([]) : throwError(() => failure)))),
      ),
      map(contratsPer => {
        const individu = this.store.selectSnapshot(IndividuState.individu);
        return {
          dispositifsEligibles: this.dispositifsEligibles,
          contratsPer,
          entreprises: this.store.selectSnapshot(EntrepriseState.getAllEntreprises),
          isPanachageActif: this.panachage.isPanachageActif,
          isOppositionIndividu: !!individu && isOppositionIndividu(individu),
          isUsPerson: isDoddFranck(
            individu,
            this.store.selectSnapshot(EntrepriseState.getEntrepriseIndividu),
          ),
        };
      }),
    );
  }

  private get dispositifsEligibles(): PlanArbitrable[] {
    return getDispositifsEligibles(
      this.store.selectSnapshot(ArbitrageState.dispositifsEligibles) ?? [],
      this.store.selectSnapshot(DispositifsState.allDispositifs) ?? [],
      this.store.selectSnapshot(EntrepriseState.getAllEntreprises),
    );
  }

  private getContratsPer(): Observable<ContratCompartiments[]> {
    if (!this.activationArbitragePer) return of([]);
    return this.store.dispatch(new IndividuContratsPerRequest()).pipe(
      switchMap(() => {
        const contrats = this.store.selectSnapshot(IndividuState.contratsPer)?.contrats ?? [];
        return this.store.dispatch(new GetCompartimentsPerRequest(filterContratsPer(false, contrats)));
      }),
      map(() => this.store.selectSnapshot(ArbitrageState.getContratsCompartiments)),
    );
  }

  private get activationArbitragePer(): boolean {
    return (
      this.keeper.isOn(OrganisationEnum.ACTIVATION_ARBITRAGE_PER) &&
      this.store.selectSnapshot(IndividuState.individu)?.estIndividuPER === true &&
      this.store
        .selectSnapshot(EntrepriseState.getAllEntreprises)
        .some(({ habilitationEntreprise }) => habilitationEntreprise.flagArbitrageEpargneRetraiteWeb === true)
    );
  }

  setChoix(arbitrageAccueilForm: AccueilForm | undefined): void {
    this.set({ arbitrageAccueilForm });
  }

  /** Those of all steps. */
  loadAlertes(): void {
    const lang = this.store.selectSnapshot(GlossimState.languageCode);
    this.store.dispatch(new AlerteRequest({ lang, categories: CATEGORIES }));
  }

  getAlertes(categorie: Categorie): Observable<Alerte[]> {
    return this.store.select(AlerteState.getAlerteByCategorie(categorie));
  }

  getCommunications(categorie: Categorie): Observable<AlerteRendue[]> {
    return this.getAlertes(categorie).pipe(this.alertes.transformAlerte());
  }

  // Source and targets

  /** Loads the holdings of the chosen plan; gives the day on which each fund would be sold. */
  getAvoirsEligibles(): Observable<DatesFonds> {
    return this.store
      .dispatch(new GetAvoirsEligiblesRequest(this.planSource ?? []))
      .pipe(
        switchMap(() =>
          this.getFondsVlSource(
            this.avoirsEligibles().flatMap(({ fonds }) => fonds.map(({ idFonds }) => idFonds)),
          ),
        ),
      );
  }

  /** Also finds where that source may go. */
  setSource(source: ChoixSource, datesSource: DatesVl | undefined): void {
    const fondsCibles = getFondsCibles(this.planSource ?? [], this.avoirsEligibles(), source);
    this.set({ source, datesSource, fondsCibles });
  }

  /** Euros by plan code; without them the split and the target funds start afresh. */
  setRepartition(repartition: ArbitrageEntries['repartition']): void {
    this.set({ repartition });
  }

  setCible(codeDispositifMetier: string, choix: ChoixCible): void {
    this.set({ cibleByDispositif: { ...this.entries().cibleByDispositif, [codeDispositifMetier]: choix } });
  }

  /** When these funds would be sold. */
  getFondsVlSource(idsFonds: readonly string[]): Observable<DatesFonds> {
    return this.getFondsVl(idsFonds, tomorrow());
  }

  /** When these funds would be bought, once the source is paid; nothing while nobody knows when it is sold. */
  getFondsVlCible(idsFonds: readonly string[]): Observable<DatesFonds> {
    const { datesSource } = this.entries();
    return datesSource
      ? this.getFondsVl(idsFonds, frenchDay(datesSource.dateDenouement || tomorrow()))
      : of({});
  }

  /** Asks only for the funds whose dates for that day are not known yet. A switch goes on without them. */
  private getFondsVl(idsFonds: readonly string[], dateAnnonce: string): Observable<DatesFonds> {
    const known = () => this.store.selectSnapshot(FondState.getFondsVlByIds(idsFonds, dateAnnonce));
    const knownIds = new Set(known().map(({ fondsDto }) => fondsDto.id));
    const missing = [...new Set(idsFonds)].filter(id => !knownIds.has(id));
    return this.store.dispatch(new GetFondVlRequest(missing, dateAnnonce)).pipe(
      catchError(() => of(undefined)),
      map(() =>
        Object.fromEntries(
          known().map(({ fondsDto: { id, periodiciteVl }, ...dates }) => [
            id,
            { ...dates, isNonQuotidien: !!periodiciteVl && periodiciteVl.toLowerCase() !== 'quotidien' },
          ]),
        ),
      ),
    );
  }

  /** A sub-plan with what she holds in it, and its profile. */
  getPart(idDispositif: string): PositionDispositif | undefined {
    return this.dispositifs()?.find(one => one.idDispositif === idDispositif);
  }

  // Sending

  postArbitragesEtendus(body: ArbitragePost & CredentialOrSMSCode): Observable<SyntheseArbitrage> {
    return this.requests.send(
      new PostArbitragesEtendusRequest(body),
      this.service.postArbitragesEtendus(body),
      PostArbitragesEtendusSuccess,
    );
  }

  getNomEntreprise(idEntreprise: string | null): string | undefined {
    return this.store.selectSnapshot(EntrepriseState.getEntreprise(idEntreprise ?? ''))?.nomEntreprise;
  }

  private set(entries: ArbitrageEntries): void {
    this.store.dispatch(new SetArbitrageEntries(entries));
  }
}

export const ARBITRAGE_PROVIDER = new InjectionToken('ARBITRAGE_PROVIDER', {
  factory: () => new ArbitrageProviderImpl(),
});
