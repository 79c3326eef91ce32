import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { BaseJuridique, DemandeService, Individu, Operation } from '@zuv/models';
import { catchError, map, type Observable, of, switchMap, take, tap } from 'rxjs';
import { BlockAlertes, UnblockAlertes } from '../core/alerte/alerte.action';
import {
  DeletePjRequest,
  DemandesRequest,
  DemandeUploadRequest,
  DemandeUploadSuccess,
} from '../core/demandes-service/demandes-service.action';
import { isOver } from '../core/demandes-service/demandes-service.model';
import { DEMANDES_PROVIDER } from '../core/demandes-service/demandes-service.provider';
import { DemandesState } from '../core/demandes-service/demandes-service.state';
import { type Proof, Proofs } from '../core/documents/proofs';
import {
  IndividuDonneesFiscalesSuccess,
  IndividuValidateDonneesFiscalesRequest,
} from '../core/individu/individu.action';
import { IndividuState } from '../core/individu/individu.state';
import { IndividuRequest } from '../core/individu/record.action';
import {
  ReferentielDeblocagesCourrierRequest,
  ReferentielDeblocagesRequest,
  ReferentielRequest,
} from '../core/juridique/juridique.action';
import { JuridiqueState } from '../core/juridique/juridique.state';
import { CancelOperationRequest, CancelOperationSuccess } from '../core/operation/journal/journal.action';
import { OperationOutdated, OperationRecorded } from '../core/operation/operation-recorded.action';
import { OperationEnCoursByIdDSRequest } from '../core/operation/operation.action';
import { OperationState } from '../core/operation/operation.state';
import { Requests } from '../core/store/requests';

/** A pending request and its proofs. A step that fails ends without an answer, or with its error. */
@Injectable()
export class UploadProviderService {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly demandes = inject(DEMANDES_PROVIDER);
  private readonly proofs = inject(Proofs);

  // Reading. What the back end doesn't have is undefined

  getDemande(reference: string | null): Observable<DemandeService | undefined> {
    return this.read(new DemandesRequest(), DemandesState.getDemandes).pipe(
      map(demandes => demandes?.find(({ id, referenceDS }) => id === reference || referenceDS === reference)),
    );
  }

  getIndividu(): Observable<Individu> {
    return this.requests.follow(new IndividuRequest(), IndividuState.individu).pipe(take(1));
  }

  getOperationByIdDS(idDS: string): Observable<Operation | undefined> {
    return this.read(
      new OperationEnCoursByIdDSRequest({ idDS, statut: 'FIN_SAISIE,VALIDE' }),
      OperationState.operationByIdDS,
    );
  }

  getBaseJuridiqueDS(code: string): Observable<BaseJuridique | undefined> {
    return this.read(new ReferentielRequest(), JuridiqueState.getReferentielByCodeSousMotif(code));
  }

  getBaseJuridiqueDeblocageDS(id: string): Observable<BaseJuridique | undefined> {
    return this.read(
      new ReferentielDeblocagesRequest(),
      JuridiqueState.getReferentielDeblocageByIdSSMotif(id),
    );
  }

  getBaseJuridiqueCourrier(id: string): Observable<BaseJuridique | undefined> {
    return this.read(
      new ReferentielDeblocagesCourrierRequest({ flagUpload: true }),
      JuridiqueState.getReferentielDeblocageCourrierByIdSSMotif(id),
    );
  }

  // Sending

  updateDonneesFiscales(
    dateValidite: string,
    idPco: string,
    idDs: string,
    idLotUpload: string,
  ): Observable<unknown> {
    return this.requests.ask(
      new IndividuValidateDonneesFiscalesRequest({ dateValidite, idPco, idDs, idLotUpload }),
      IndividuDonneesFiscalesSuccess,
    );
  }

  /** The flag names what goes: the attestation, or else the documents of the list. */
  deletePjInDS(idOi: string, flagAttestationSimplifiee: boolean): Observable<unknown> {
    return this.store.dispatch(new DeletePjRequest({ idOi, flagAttestationSimplifiee }));
  }

  /** A new batch with these files, attached to the request. */
  telechargerJustif(idDs: string, proofs: readonly Proof[]): Observable<unknown> {
    return this.proofs
      .send(proofs, { kind: '[a_posteriori]' })
      .pipe(switchMap(idLotUpload => this.attachLotUpload({ idDs, idLotUpload: idLotUpload ?? '' })));
  }

  private attachLotUpload(params: DemandeUploadRequest['payload']): Observable<unknown> {
    return this.requests
      .ask(new DemandeUploadRequest(params), DemandeUploadSuccess)
      .pipe(tap(() => this.changed()));
  }

  /** Alerts are not loaded until the event is removed. */
  adBlockingAlerteEvent(event: string): void {
    this.store.dispatch(new BlockAlertes(event));
  }

  removeBlockingAlerteEvent(event: string): void {
    this.store.dispatch(new UnblockAlertes(event));
  }

  // Cancelling

  deleteOperation(idOpeInd: string): Observable<unknown> {
    return this.requests.ask(new CancelOperationRequest(idOpeInd), CancelOperationSuccess).pipe(
      tap({
        next: () => this.changed(),
        // The operation has moved on.
        error: () => this.store.dispatch(new OperationOutdated()),
      }),
    );
  }

  /** Once its operation is cancelled, a request that is over has nothing left to cancel. */
  cancelDS(idDs: string, hasOperation: boolean): Observable<unknown> {
    return this.demandes.cancelDS(idDs).pipe(
      catchError((failure: HttpErrorResponse) => {
        if (hasOperation && isOver(failure)) return of(null);
        throw failure;
      }),
    );
  }

  /** The requests and their operations are read anew when they are next shown. */
  private changed(): void {
    this.store.dispatch(new OperationRecorded());
  }

  private read<T>(request: object, selector: (...state: never[]) => T): Observable<T> {
    return this.store.dispatch(request).pipe(map(() => this.store.selectSnapshot(selector as () => T)));
  }
}
