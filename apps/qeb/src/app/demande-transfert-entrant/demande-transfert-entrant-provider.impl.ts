import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import {
  CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83,
  type DemandeTransfertEntrant,
  type DocumentContractuel,
} from '@zuv/models';
import { catchError, forkJoin, map, type Observable, of, switchMap, take } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import {
  ContratPerSelectedDTERequest,
  DemandeTransfertEntrantRequest,
  GetDemandesTransfertEntrantRequest,
  ResetDTE,
  UpdateFormStepDTERequest,
  UpdateIdLotUploadDTERequest,
  UpdatePathParamsDTERequest,
} from '../core/demande-transfert-entrant/demande-transfert-entrant.action';
import type { DemandeTransfertEntrantSteps } from '../core/demande-transfert-entrant/demande-transfert-entrant.model';
import { DemandeTransfertEntrantState as State } from '../core/demande-transfert-entrant/demande-transfert-entrant.state';
import { DispositifsState } from '../core/dispositifs/dispositifs.state';
import {
  DocumentAttacheRequest,
  DocumentsContractuelsRequest,
  DocumentsContractuelsSuccess,
} from '../core/documents/documents.action';
import { ownCompany } from '../core/entreprise/own-company';
import { IndividuContratsPerRequest } from '../core/individu/holdings.action';
import { IndividuState } from '../core/individu/individu.state';
import { IndividuRequest } from '../core/individu/record.action';
import { Requests } from '../core/store/requests';
import { filterContratsPer } from '../core/utils/contrats-per';
import { type Offre, offreOf, typeDocumentOf } from './offre';

/** The request to bring savings in. Each stream fails with its request. */
@Injectable()
export class DemandeTransfertEntrantProviderImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly app = inject(APP_PROVIDER);

  readonly formStep = this.store.selectSignal(State.formStep);
  readonly codeSSMotif = this.store.selectSignal(State.codeSSMotif);
  readonly contratPerSelected = this.store.selectSignal(State.contratPerSelected);
  /** The request that was just sent. */
  readonly demande = this.store.selectSignal(State.demande);

  // What is open to the saver

  /** The guard has loaded the plans and the switch. */
  getOffre(): Observable<Offre> {
    return this.requests.follow(new IndividuRequest(), IndividuState.individu).pipe(
      take(1),
      switchMap(individu =>
        forkJoin([
          this.app.isMono83().pipe(take(1)),
          this.app.getActivationDemandeTransfertPer().pipe(take(1)),
          ownCompany(this.store),
          this.store.dispatch(new IndividuContratsPerRequest()).pipe(
            map(() => this.contratsPer()),
            catchError(() => of(undefined)),
          ),
        ]).pipe(
          map(([isMono83, isTransfertPerActive, entreprise, contratsPer]) =>
            offreOf({
              individu,
              isMono83,
              isTransfertPerActive,
              entreprise,
              plans: this.store.selectSnapshot(DispositifsState.allDispositifs) ?? [],
              contratsPer,
            }),
          ),
        ),
      ),
    );
  }

  getDemandesTransfertEntrant(): Observable<DemandeTransfertEntrant[]> {
    return this.requests.follow(new GetDemandesTransfertEntrantRequest(), State.demandesTransfertEntrant);
  }

  // The choices

  disptachIdContratPerSelected(idContrat: string): void {
    this.store.dispatch(
      new ContratPerSelectedDTERequest(this.contratsPer().find(one => one.idContrat === idContrat)),
    );
  }

  disptachUpdatePathParamsRequest(): void {
    const [contrat, idInd] = [this.contratPerSelected(), this.app.individu?.id];
    if (!contrat || !idInd) return;
    const { idContrat, numeroAffilieRetraite: numAffilie } = contrat;
    this.store.dispatch(new UpdatePathParamsDTERequest({ idContrat, idInd, numAffilie }));
  }

  updateFormStep(step: DemandeTransfertEntrantSteps, codeSSMotif: string): void {
    this.store.dispatch(new UpdateFormStepDTERequest(step, codeSSMotif));
  }

  reset(): void {
    this.store.dispatch(new ResetDTE());
  }

  // Documents and sending

  /** The blank forms of the chosen sub-motive; an older contract has none. */
  getDocumentsFormulaire(idEnt: string): Observable<DocumentContractuel[]> {
    const type = typeDocumentOf(this.codeSSMotif());
    if (!type) return of([]);
    const request = new DocumentsContractuelsRequest({
      idEnt,
      parameters: { type, statut: 'ACTIF' },
      forDemandeRente: false,
    });
    return this.requests
      .ask(request, DocumentsContractuelsSuccess)
      .pipe(map(({ payload }) => payload.documents.filter(document => document.type === type)));
  }

  getDocumentAttache(idDocument: string, fileName: string): Observable<unknown> {
    return this.store.dispatch(
      new DocumentAttacheRequest({ idDocument, fileName, entiteAttachement: 'contrat' }),
    );
  }

  updateIdLotUpload(idLotUpload: string): void {
    this.store.dispatch(new UpdateIdLotUploadDTERequest(idLotUpload));
  }

  disptachDemandeTransfertEntrantRequest(
    idLotUpload: string | null = null,
    idCasDeblocage: string | null = null,
  ): Observable<unknown> {
    return this.store.dispatch(
      new DemandeTransfertEntrantRequest({
        pathParams: this.store.selectSnapshot(State.pathParams),
        bodyParams: {
          ...this.store.selectSnapshot(State.bodyParam),
          ...(idLotUpload && { idLotUpload }),
          idCasDeblocage,
        },
        isJYX: this.codeSSMotif() === CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83,
      }),
    );
  }

  private contratsPer() {
    return filterContratsPer(false, this.store.selectSnapshot(IndividuState.contratsPer)?.contrats ?? []);
  }
}
