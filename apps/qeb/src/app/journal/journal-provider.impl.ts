import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { type Alerte, type Categorie, CATEGORIES_JOURNAL, CodeAlerte, OrganisationEnum } from '@zuv/models';
import { defer, map, type Observable } from 'rxjs';
import { AlerteRequest } from '../core/alerte/alerte.action';
import { AlerteState } from '../core/alerte/alerte.state';
import { APP_PROVIDER } from '../core/app/app.provider';
import { DemandesRequest } from '../core/demandes-service/demandes-service.action';
import type { EvenementsFilter } from '../core/individu/individu.service';
import {
  DocExportIdRURequest,
  DocJetonRequest,
  GetIdRUSuccess,
  JournalEvnmtRequest,
  JournalEvnmtSuccess,
  JournalOpMigreRequest,
  JournalOpMigreSuccess,
  JournalOpPERRequest,
  JournalOpPERSuccess,
  JournalOpZUVRequest,
  JournalOpZUVSuccess,
  JournalTypeOpPERRequest,
  JournalTypeOpZUVRequest,
} from '../core/operation/journal/journal.action';
import { JournalState } from '../core/operation/journal/journal.state';
import { AccountKeeper } from '../core/organisation/account-keeper';
import { OrganisationRequest } from '../core/organisation/organisation.action';
import { RachatProgProgrammeRequest } from '../core/rachat/rachat.action';
import { RachatState } from '../core/rachat/rachat.state';
import { Requests } from '../core/store/requests';
import { GetVVPRequest } from '../core/versement-rachat/versement-rachat.action';
import { VersementRachatState } from '../core/versement-rachat/versement-rachat.state';
import { convertListEvt, convertListMigre, convertListOp } from './day-map';

/**
 * The saver's history, day by day. Pages count from 0. An answer belongs to its own request, and a stream fails with
 * its request. One operation and its documents are read through `OPERATIONS_PROVIDER`.
 */
@Injectable()
export class JournalProviderImpl {
  private readonly app = inject(APP_PROVIDER);
  private readonly keeper = inject(AccountKeeper);
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);

  get individu() {
    return this.app.individu;
  }

  /** The saver's only contract is one of article 83. Nothing comes before his plans are loaded. */
  isMono83(): Observable<boolean> {
    return this.app.isMono83();
  }

  getEvenements(filter: EvenementsFilter) {
    const request = new JournalEvnmtRequest({
      ...filter,
      categoriePortail: filter.categoriePortail || CATEGORIES_JOURNAL.join(),
    });
    return this.requests
      .ask(request, JournalEvnmtSuccess)
      .pipe(map(({ payload }) => convertListEvt(payload)));
  }

  getOperationsZuv(page: number, type?: string) {
    return this.requests
      .ask(new JournalOpZUVRequest(page, type), JournalOpZUVSuccess)
      .pipe(map(({ payload }) => convertListOp(payload)));
  }

  getOperationsPer(page: number, type?: string) {
    return this.requests
      .ask(new JournalOpPERRequest(page, type), JournalOpPERSuccess)
      .pipe(map(({ payload }) => convertListOp(payload)));
  }

  getOperationsMigre(page: number, type?: string) {
    return this.requests
      .ask(new JournalOpMigreRequest(page, type), JournalOpMigreSuccess)
      .pipe(map(({ payload }) => convertListMigre(payload)));
  }

  /** Whether the scheduled payment ("VVP") or withdrawal that an event tells of still exists. */
  isOpProgrammeExist(idOp: string, natureEntite: string | null): Observable<boolean> {
    const isPayment = natureEntite === 'VVP';
    return defer(() =>
      this.store.dispatch(isPayment ? new GetVVPRequest() : new RachatProgProgrammeRequest()),
    ).pipe(
      map(() =>
        isPayment
          ? !!this.store.selectSnapshot(VersementRachatState.uniqueVvp(idOp))
          : !!this.store.selectSnapshot(RachatState.programmes)?.some(({ id }) => id === idOp),
      ),
    );
  }

  /** The types to filter by, of both business lines. */
  getTypeOperationsZuv() {
    return this.requests.follow(new JournalTypeOpZUVRequest(), JournalState.listeTypeOpZUV);
  }

  getTypeOperationsPer() {
    return this.requests.follow(new JournalTypeOpPERRequest(), JournalState.listeTypeOpPER);
  }

  refreshAlertes(categories: readonly Categorie[]): void {
    this.store.dispatch(new AlerteRequest({ lang: this.app.activeLng, categories }));
  }

  /** Campaigns that wait for the saver's choice, by the identifier of their event. */
  getZorbanAlert(): Observable<Record<string, Alerte>> {
    return this.store
      .select(AlerteState.all)
      .pipe(
        map(alertes =>
          Object.fromEntries(
            alertes
              .filter(({ code }) => code === CodeAlerte.CAMPAGNE_A_FAIRE)
              .map(alerte => [alerte.idEvenement, alerte]),
          ),
        ),
      );
  }

  loadDemandesService(): void {
    // Only to have them ready: the dialog of an operation asks again for what has not come.
    this.store.dispatch(new DemandesRequest()).subscribe({ error: () => undefined });
  }

  getActivationExportOpePortailSal(): Observable<boolean> {
    const name = OrganisationEnum.ACTIVATION_EXPORT_OPE_PORTAIL_SAL;
    return this.store.dispatch(new OrganisationRequest(name)).pipe(map(() => this.keeper.isOn(name)));
  }

  /** Days are "dd/MM/yyyy". No identifier: nothing to export. A failure is told to the saver, and gives no answer. */
  getIdRUForDocumentExport(idInd: string, from: string, to: string, typeDoc: string) {
    return this.requests.ask(new DocExportIdRURequest(idInd, from, to, typeDoc), GetIdRUSuccess);
  }

  /** Emits once the saver has the documents. */
  getDocumentJournal(ids: readonly string[], fileName: string): Observable<unknown> {
    return this.store.dispatch(ids.map(id => new DocJetonRequest(id, fileName)));
  }
}
