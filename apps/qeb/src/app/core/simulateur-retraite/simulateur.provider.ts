import { inject, InjectionToken } from '@angular/core';
import { Store } from '@ngxs/store';
import {
  Abonnement,
  type AbonnementDto,
  type Commission,
  type Consentement,
  ConsentementBRI,
  EventSimulation,
  type Individu,
  IndividuConsentementEnum,
  type SapiendoParams,
  ServiceRequested,
} from '@zuv/models';
import { type AbonnementParams, IndividuService, SimulateurRetraiteService } from '@zuv/services';
import {
  catchError,
  concatMap,
  filter,
  forkJoin,
  map,
  type Observable,
  of,
  take,
  tap,
  throwIfEmpty,
} from 'rxjs';
import { ConfigState } from '../config/config.state';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import { GetALLEntrepriseRequest } from '../entreprise/entreprise.action';
import { EntrepriseState } from '../entreprise/entreprise.state';
import { ownCompany } from '../entreprise/own-company';
import { SalarieContributionRequest } from '../entreprise/salaries/salaries.action';
import {
  IndividuConsentementsRequest,
  IndividuUpdateConsentementSimulateurRequest,
  IndividuUpdateConsentementSimulateurSuccess,
} from '../individu/consentements.action';
import { IndividuWesaveAmountRequest } from '../individu/individu-wesave.action';
import { IndividuWesaveState } from '../individu/individu-wesave.state';
import { IndividuState } from '../individu/individu.state';
import { Requests } from '../store/requests';
import { followAvoirs } from './avoirs';
import {
  CallPrestaCBSapiendoRequest,
  CallPrestaCBSapiendoSuccess,
  CreateEventSimulateurRequest,
  GetAbonnementsRequest,
  GetConsentementsByProductSuccess,
  GetInfoCotisationsRequest,
  GetInfoCotisationsSuccess,
  type PaiementCbSapiendo,
  PostFacturationAbonnementRequest,
  RedirectSimulateurRequest,
  UpdateAbonnementsRequest,
  UpdateAbonnementsSecuredRequest,
  UpdateAbonnementsSuccess,
  UpdateSimulationLevel,
  UpgradeSimulateurRequest,
} from './simulateur-retraite.action';
import { SimulateurRetraiteState } from './simulateur-retraite.state';

const AGGREGATOR = IndividuConsentementEnum.CONSENTEMENT_AGREGATEUR_WESAVE;

const CONSENT_TYPES: Partial<Record<string, ServiceRequested>> = {
  [ConsentementBRI.NIVEAU_1]: ServiceRequested.NIVEAU_1,
  [ConsentementBRI.NIVEAU_2]: ServiceRequested.NIVEAU_2,
};

/** The store has told the saver: a page would only add a wrong cause. */
export class ConsentRefused extends Error {}

/**
 * For the retirement assessment and the profile's consents; it needs the slices of the group "journeys". A request emits
 * once it has succeeded; one that doesn't either fails or ends without a value.
 */
export class SimulateurProviderImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly service = inject(SimulateurRetraiteService);
  private readonly subscriptions = inject(IndividuService);
  private readonly heldAbonnements = this.store.selectSignal(SimulateurRetraiteState.abonnements);
  private readonly heldConsentements = this.store.selectSignal(IndividuState.consentements);

  /** Terms are never ticked beforehand. */
  readonly cgv: boolean = false;

  get individu(): Individu | undefined {
    return this.store.selectSnapshot(IndividuState.individu);
  }

  get niveau(): number {
    return this.store.selectSnapshot(SimulateurRetraiteState.niveau) || 1;
  }

  get commission(): Commission | null {
    return this.store.selectSnapshot(SimulateurRetraiteState.commission) ?? null;
  }

  get eventId(): string {
    return this.store.selectSnapshot(SimulateurRetraiteState.eventId) ?? '';
  }

  get sapiendoUrlCgu(): string | undefined {
    return this.store.selectSnapshot(ConfigState.config)?.sapiendoUrlCgu;
  }

  get sapiendoUrlConfidentialite(): string | undefined {
    return this.store.selectSnapshot(ConfigState.config)?.sapiendoUrlConfidentialite;
  }

  disptachUpdateSimulationLevel(niveau: number): Observable<unknown> {
    return this.store.dispatch(new UpdateSimulationLevel(niveau));
  }

  disptachUpdateAvoirs(): Observable<true> {
    return this.store.dispatch(new NewDispositifRequest()).pipe(
      concatMap(() => followAvoirs(this.store)),
      take(1),
    );
  }

  // Consents

  get gdpr(): SapiendoParams['gdpr'] {
    return (this.heldConsentements() ?? []).flatMap(({ nomProduit, statut, dateConsentement }) => {
      const consent_type = CONSENT_TYPES[nomProduit];
      const date = dateConsentement ?? new Date().toISOString();
      return consent_type && statut ? [{ consent_type, date, status: true as const }] : [];
    });
  }

  hasConsent(product: string): boolean {
    return !!this.heldConsentements()?.some(({ nomProduit, statut }) => nomProduit === product && statut);
  }

  getConsentements(): Observable<unknown> {
    return this.store.dispatch(new IndividuConsentementsRequest());
  }

  getConsentementsByProduct(product: string): Observable<Consentement | undefined> {
    return this.store.select(IndividuState.consentements).pipe(
      filter(Boolean),
      map(consents => consents.find(({ nomProduit }) => nomProduit === product)),
      tap(consent => this.store.dispatch(new GetConsentementsByProductSuccess(consent))),
    );
  }

  /** Fails with `ConsentRefused`. */
  putIndividuConsentementSimu(consent: Consentement): Observable<unknown> {
    return this.requests
      .ask(
        new IndividuUpdateConsentementSimulateurRequest(consent),
        IndividuUpdateConsentementSimulateurSuccess,
      )
      .pipe(throwIfEmpty(() => new ConsentRefused()));
  }

  // Subscriptions

  get abonnements(): AbonnementDto[] {
    return this.heldAbonnements();
  }

  /** Level 2, if the saver has it or has had it; null before the list is loaded. */
  get abonnementAnalyse(): AbonnementDto | null | undefined {
    return this.abonnements.length ? analyseOf(this.abonnements) : null;
  }

  isAuthorised(product: Abonnement): boolean {
    return this.abonnements.some(({ nomProduit, statut }) => nomProduit === product && statut);
  }

  getMontantAbonnement(product: string): number | null {
    return (
      this.abonnements.find(({ nomProduit }) => nomProduit === product)?.prestation?.montantAbonnement ?? null
    );
  }

  /** Loads them anew, then follows the store. */
  getAbonnements(): Observable<AbonnementDto[]> {
    return this.requests.follow(new GetAbonnementsRequest(), SimulateurRetraiteState.abonnements);
  }

  getAbonnementNiv2(): Observable<AbonnementDto | undefined> {
    return this.getAbonnements().pipe(map(analyseOf));
  }

  /** The list is read anew before it emits; the change stands even if that fails. */
  updateAbonnement(change: AbonnementParams): Observable<unknown> {
    return this.requests
      .send(
        new UpdateAbonnementsRequest(change),
        this.subscriptions.updateAbonnement(change),
        UpdateAbonnementsSuccess,
      )
      .pipe(
        concatMap(() => this.store.dispatch(new GetAbonnementsRequest()).pipe(catchError(() => of(null)))),
      );
  }

  updateAbonnementSecured(change: AbonnementParams, securityParams: object): Observable<unknown> {
    return this.requests.send(
      new UpdateAbonnementsSecuredRequest(change, securityParams),
      this.subscriptions.updateAbonnementSecured(change, securityParams),
      UpdateAbonnementsSuccess,
    );
  }

  postFacturationAbonnement(product: Abonnement, typeFacturation?: 'CB'): Observable<unknown> {
    return this.store.dispatch(new PostFacturationAbonnementRequest(product, typeFacturation));
  }

  /** Gives the card provider's form, as HTML. */
  callPrestaCBSapiendo(payment: PaiementCbSapiendo): Observable<string> {
    const { idCommission, idTransaction, montant, langue, email } = payment;
    return this.requests.send(
      new CallPrestaCBSapiendoRequest(payment),
      this.service.callPrestaCBSapiendo(idCommission, idTransaction, montant, langue, email),
      CallPrestaCBSapiendoSuccess,
    );
  }

  // The way to the partner

  /** What the pages of the assessment decide on: the split of the plans, consents and subscriptions. */
  load(): Observable<unknown> {
    return forkJoin([
      this.disptachUpdateAvoirs(),
      this.getConsentements(),
      this.getAbonnements().pipe(take(1)),
    ]);
  }

  /** The one hand-over: it loads all that the partner is told, records the event, and opens the partner's page. */
  redirectToSapiendo(event: EventSimulation, service = ServiceRequested.NIVEAU_1): Observable<unknown> {
    return this.prepare(event).pipe(concatMap(() => this.sendSapiendoRequest(service)));
  }

  /** Level 3 at the company's cost, with the three values of the partner's link. */
  upgrade(service: string, returnUrl: string, token: string): Observable<unknown> {
    return this.prepare(EventSimulation.CONSENT_NIVEAU_2).pipe(
      map(() => this.returnSapiendoParams(ServiceRequested.NIVEAU_3)),
      concatMap(body => this.store.dispatch(new UpgradeSimulateurRequest(service, returnUrl, token, body))),
    );
  }

  /** After a card payment, when the application has started anew. The hand-over that follows loads the rest. */
  reloadEntries(): Observable<unknown> {
    this.disptachUpdateSimulationLevel(2);
    return this.store.dispatch([new SalarieContributionRequest(), new GetALLEntrepriseRequest()]);
  }

  createEventSimulation(event: EventSimulation): Observable<unknown> {
    return this.store.dispatch(new CreateEventSimulateurRequest(event));
  }

  getInfoCotisations(): Observable<GetInfoCotisationsSuccess> {
    return this.requests.ask(new GetInfoCotisationsRequest(), GetInfoCotisationsSuccess);
  }

  sendSapiendoRequest(service = ServiceRequested.NIVEAU_1): Observable<unknown> {
    return this.store.dispatch(new RedirectSimulateurRequest(this.returnSapiendoParams(service)));
  }

  returnSapiendoParams(serviceRequested: ServiceRequested): SapiendoParams {
    const { store, individu } = this;
    const company = store.selectSnapshot(EntrepriseState.getEntrepriseIndividu);
    const externalCapital =
      this.hasConsent(AGGREGATOR) && store.selectSnapshot(IndividuWesaveState.externalAmount);
    return {
      niveau: this.niveau,
      renteSeul: store.selectSnapshot(SimulateurRetraiteState.renteSeul),
      renteCapital: store.selectSnapshot(SimulateurRetraiteState.renteCapital),
      eventId: this.eventId,
      gdpr: this.gdpr,
      montantCotisation: store.selectSnapshot(SimulateurRetraiteState.montantCotisation),
      flagSimulateurBri: !!company?.habilitationEntreprise.flagSimulateurBri,
      flagAccesNiv2: !!individu?.flagAccesNiv2,
      flagAccesNiv3: !!individu?.flagAccesNiv3,
      abonnements: this.abonnements,
      serviceRequested,
      ...(externalCapital ? { externalCapital } : {}),
    };
  }

  private prepare(event: EventSimulation): Observable<unknown> {
    return forkJoin([this.load(), ownCompany(this.store)]).pipe(
      concatMap(() =>
        this.hasConsent(AGGREGATOR) ? this.store.dispatch(new IndividuWesaveAmountRequest()) : of(0),
      ),
      concatMap(() => this.createEventSimulation(event)),
      concatMap(() => this.getInfoCotisations()),
    );
  }
}

export const SIMULATEUR_PROVIDER = new InjectionToken('SIMULATEUR_PROVIDER', {
  factory: () => new SimulateurProviderImpl(),
});

/** Who never subscribed has a record too, with a price and no `statut`. */
function analyseOf(abonnements: readonly AbonnementDto[]): AbonnementDto | undefined {
  return abonnements.find(
    ({ nomProduit, statut }) => nomProduit === Abonnement.NIVEAU_2 && typeof statut === 'boolean',
  );
}
