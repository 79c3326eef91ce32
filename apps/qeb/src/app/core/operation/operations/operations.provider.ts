import type { HttpErrorResponse } from '@angular/common/http';
import { inject, InjectionToken } from '@angular/core';
import { Actions, ofActionSuccessful, Store } from '@ngxs/store';
import {
  type DateVl,
  type DemandeService,
  type Individu,
  type Operation,
  type OperationMigree,
  OrganisationEnum,
  type ReferenceOperationPer,
} from '@zuv/models';
import {
  catchError,
  EMPTY,
  filter,
  forkJoin,
  lastValueFrom,
  map,
  type Observable,
  of,
  startWith,
  switchMap,
  take,
} from 'rxjs';
import {
  CancelDSRequest,
  DemandeJetonRequest,
  DemandesRequest,
} from '../../demandes-service/demandes-service.action';
import { DemandesState } from '../../demandes-service/demandes-service.state';
import { GetFondRequest, GetFondVlRequest } from '../../dispositifs/fond/fond.action';
import { FondState } from '../../dispositifs/fond/fond.state';
import { GetDispositifsRequest } from '../../entreprise/entreprise.action';
import type { DispositifParam } from '../../entreprise/entreprise.service';
import { EntrepriseState } from '../../entreprise/entreprise.state';
import { SalarieContributionRequest } from '../../entreprise/salaries/salaries.action';
import { SalarieState } from '../../entreprise/salaries/salaries.state';
import { IndividuState } from '../../individu/individu.state';
import { IndividuRequest } from '../../individu/record.action';
import { AccountKeeper } from '../../organisation/account-keeper';
import { OrganisationRequest } from '../../organisation/organisation.action';
import { Requests } from '../../store/requests';
import { GetProjetsWexilRequest } from '../../wexil/wexil.action';
import {
  BORequest,
  CancelOperationRequest,
  DocJetonRequest,
  GetDetailsOpPerRequest,
  GetDetailsOpPerSuccess,
  JournalDetailsRequest,
  JournalDetailsSuccess,
  TelechargerChequeRequest,
  TelechargerChequeSuccess,
  TelechargerRibRequest,
  TelechargerRibSuccess,
} from '../journal/journal.action';
import { JournalState } from '../journal/journal.state';
import { OperationOutdated, OperationRecorded } from '../operation-recorded.action';
import { HasOperationEnCoursRequest, OperationEnCoursRequest } from '../operation.action';
import { type OperationAffichee, type OperationQuery, typeOIArbRequest } from '../operation.model';
import { OperationState } from '../operation.state';

/**
 * Everything that shows one operation or acts on it. An answer belongs to its own request, and a stream fails
 * with its request. A navigation cuts a pending read: its stream then ends without a value.
 */
export class OperationsProviderImpl {
  private readonly keeper = inject(AccountKeeper);
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);

  /** An operation was recorded, cancelled or refused: lists are out of date. */
  readonly changed$: Observable<unknown> = inject(Actions).pipe(
    ofActionSuccessful(OperationRecorded, OperationOutdated),
  );

  get individu() {
    return this.store.selectSnapshot(IndividuState.individu);
  }

  getDetailsOi(idOpeInd: string): Observable<Operation> {
    return this.requests.ask(new JournalDetailsRequest(idOpeInd), JournalDetailsSuccess).pipe(
      map(({ payload }) => {
        if (!payload) throw new Error(`No operation ${idOpeInd}`);
        return payload;
      }),
    );
  }

  getDetailsOpper(operation: OperationMigree) {
    return this.requests
      .ask(new GetDetailsOpPerRequest(operation), GetDetailsOpPerSuccess)
      .pipe(map(({ payload }) => payload));
  }

  /** Cancels its service request too. Fails with 409 when it is too late. */
  async cancelOperation({ idOpeInd = '', casDeGestion, idDS }: OperationAffichee): Promise<void> {
    const ended = (work: Observable<unknown>) => lastValueFrom(work, { defaultValue: undefined });
    try {
      await ended(this.store.dispatch(new CancelOperationRequest(idOpeInd)));
    } catch (error) {
      // Too late: the operation has moved on, and whatever shows it is out of date.
      if ((error as HttpErrorResponse).status === 409) this.store.dispatch(new OperationOutdated());
      throw error;
    }
    // The operation is cancelled whatever comes of this: a request that stays can be cancelled from its own page.
    if (idDS) await ended(this.store.dispatch(new CancelDSRequest(idDS)).pipe(catchError(() => EMPTY)));
    this.store.dispatch(new OperationRecorded());
    if (casDeGestion === 'WEXIL') {
      // It is cancelled all the same where they can't be read anew.
      this.store.dispatch(new GetProjetsWexilRequest(true)).subscribe({ error: () => undefined });
    }
  }

  // Documents

  getAvisOp(idDocument: string, fileName: string): Observable<unknown> {
    return this.store.dispatch(new DocJetonRequest(idDocument, fileName));
  }

  openDocument(document: { idDs: string; idRu: string; fileName: string }): Observable<unknown> {
    return this.store.dispatch(new DemandeJetonRequest(document));
  }

  getBordereauChq(versement: ReferenceOperationPer) {
    return this.requests.ask(new TelechargerChequeRequest(versement), TelechargerChequeSuccess);
  }

  getBordereauRib(versement: ReferenceOperationPer) {
    return this.requests.ask(new TelechargerRibRequest(versement), TelechargerRibSuccess);
  }

  // Funds, plans, forms

  /** The saver's record, once. */
  getIndividu(): Observable<Individu> {
    return this.requests.follow(new IndividuRequest(), IndividuState.individu).pipe(take(1));
  }

  getFond(idFonds: string) {
    return this.store
      .dispatch(new GetFondRequest(idFonds))
      .pipe(switchMap(() => this.store.select(FondState.getFondById(idFonds))));
  }

  /** When the funds of these operations are next valued. */
  getFondsVl(operations: readonly OperationAffichee[]): Observable<DateVl[]> {
    const ids = operations.flatMap(({ instructions = [] }) =>
      instructions.flatMap(line => line.idFonds ?? []),
    );
    const source = operations
      .at(-1)
      ?.instructions?.find(line => line.indicateurArbitrage === 'Source' && line.idFonds);
    const day = source?.dateVlExecution;
    return this.store
      .dispatch(new GetFondVlRequest([...new Set(ids)], day))
      .pipe(map(() => this.store.selectSnapshot(FondState.getFondsVlByIds(ids, day))));
  }

  getDispositifs(idEnt: string, dispositifParam?: DispositifParam) {
    return this.store.dispatch(new GetDispositifsRequest({ idEnt, dispositifParam })).pipe(
      switchMap(() => this.store.select(EntrepriseState.dispositifs)),
      map(offer => offer?.dispositifs ?? []),
    );
  }

  getNumberBulletinsOptions(): Observable<number> {
    return this.store.dispatch(new BORequest()).pipe(
      switchMap(() => this.store.select(JournalState.bo)),
      map(forms => forms?.nbOperationsIndividuelles ?? 0),
    );
  }

  // What may hold a payment up

  /** From this amount on, a withdrawal of available savings is checked before it is paid. */
  getRetentionRachat(): Observable<number> {
    return this.store
      .dispatch(new OrganisationRequest(OrganisationEnum.SEUIL_RETENTION_RACHAT_COMMUNICATION))
      .pipe(map(() => this.montantRetentionRachat));
  }

  /** The same, once that has answered. */
  get montantRetentionRachat(): number {
    return this.keeper.limit(OrganisationEnum.SEUIL_RETENTION_RACHAT_COMMUNICATION) ?? 0;
  }

  getSeuilCreanceOfac(): Observable<number> {
    const name = OrganisationEnum.SEUIL_MISE_EN_CREANCE_OFAC;
    return this.store
      .dispatch(new OrganisationRequest(name))
      .pipe(map(() => this.keeper.limit(name) ?? Infinity));
  }

  /** The saver has left every employer, and owes a declaration that isn't validated. Who owes none needs no employments. */
  isAlertOfac(): Observable<boolean> {
    const activation = OrganisationEnum.ACTIVATION_OFAC;
    return forkJoin([this.getIndividu(), this.store.dispatch(new OrganisationRequest(activation))]).pipe(
      switchMap(([{ estSoumisOfac, flagOfacValide }]) =>
        this.keeper.isOn(activation) && estSoumisOfac && !flagOfacValide ? this.hasLeftAll() : of(false),
      ),
    );
  }

  private hasLeftAll(): Observable<boolean> {
    return this.store
      .dispatch(new SalarieContributionRequest())
      .pipe(
        map(() =>
          (this.store.selectSnapshot(SalarieState.salarieDto) ?? []).every(
            ({ statut }) => statut === 'SORTI' || statut === 'RETRAITE',
          ),
        ),
      );
  }

  hasIbanValide(): boolean {
    return !!this.transferAccount;
  }

  hasIbanInternational(): boolean {
    return !!this.transferAccount && !this.transferAccount.iban.startsWith('FR');
  }

  private get transferAccount() {
    return this.individu?.ibanDto.find(({ flux, statut }) => flux === 'VIR' && statut === 'Actif');
  }

  // Service requests

  /** Emits once they are in the store; without `reload`, at once when they already are. */
  loadDemandeDeService(reload = true): Observable<unknown> {
    const isLoaded = !reload && this.store.selectSnapshot(DemandesState.demandesLoaded);
    return isLoaded ? of(undefined) : this.store.dispatch(new DemandesRequest());
  }

  getDemandeServiceByReference(reference: string | null | undefined): DemandeService | undefined {
    const demandes = reference ? this.store.selectSnapshot(DemandesState.getDemandes) : [];
    return demandes?.find(({ referenceDS }) => referenceDS === reference);
  }

  getDemandeService(idDs: string): Observable<DemandeService | undefined> {
    return this.loadDemandeDeService(false).pipe(
      switchMap(() => this.store.select(DemandesState.getDemandes)),
      map(demandes => demandes?.find(({ id }) => id === idDs)),
    );
  }

  // Operations in progress

  hasOperationEncours(queries: (OperationQuery & { typeOI: string })[]) {
    return this.store
      .dispatch(new HasOperationEnCoursRequest(queries))
      .pipe(switchMap(() => this.store.select(OperationState.hasOperationEnCours)));
  }

  dispatchRequestOpEnCours(typeOI: string): Observable<unknown> {
    const statut = typeOI.includes(typeOIArbRequest) ? 'FIN_SAISIE,VALIDE' : 'FIN_SAISIE,VALIDE,CPTA';
    return this.store.dispatch(new OperationEnCoursRequest({ limit: 20, offset: 0, statut, typeOI }));
  }

  /** Loads them, and again at each change; emits after each load. */
  reloadOperationEnCours(typeOI: string): Observable<unknown> {
    return this.changed$.pipe(
      startWith(undefined),
      switchMap(() => this.dispatchRequestOpEnCours(typeOI)),
    );
  }

  /** The store keeps those of the last query alone: read them after your own has ended. */
  getOperationEncours(typeOI: string): Observable<Operation[]> {
    return this.store.select(OperationState.operationsEnCours).pipe(
      filter(operations => !!operations),
      map(operations => operations.filter(({ type }) => typeOI.split(',').includes(type))),
    );
  }
}

export const OPERATIONS_PROVIDER = new InjectionToken<OperationsProviderImpl>('OPERATIONS_PROVIDER', {
  factory: () => new OperationsProviderImpl(),
});
