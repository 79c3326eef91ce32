/*
 * Puts the store's bank-account and proof actions behind plain observables, so a caller needs to
 * know neither actions nor state. Calls that wait for an outcome hand `Requests.ask` a request
 * with the success class that answers it. The legal basis and the upload progress are read from
 * state instead.
 */
import { inject } from '@angular/core';
import { Actions, ofActionSuccessful, Store } from '@ngxs/store';
import type { BaseJuridique } from '@zuv/models';
import { filter, map, type Observable, throwIfEmpty } from 'rxjs';
import {
  IbanVerificationRequest,
  IbanVerificationSuccess,
  IndividuLotUploadRequest,
  IndividuLotUploadSuccess,
  IndividuTelechargementRequest,
  IndividuTelechargementSuccess,
  ResetUploadProgress,
} from '../iban.action';
import type { BankDetails, ProofUpload, UploadKind, UploadProgress } from '../individu.model';
import { IndividuState } from '../individu.state';
import { ReferentielRequest } from '../../juridique/juridique.action';
import { JuridiqueState } from '../../juridique/juridique.state';
import { Requests } from '../../store/requests';

export class IbanChangeProviderImpl {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);
  private readonly requests = inject(Requests);

  getBaseJuridiqueDto(codeSousMotif: string): Observable<BaseJuridique> {
    // The snapshot is read only after the dispatch has completed, when the loaded list is in the
    // state. An unknown code is filtered out, which leaves the stream empty, and `throwIfEmpty`
    // turns that into an error.
    return this.store.dispatch(new ReferentielRequest()).pipe(
      map(() => this.store.selectSnapshot(JuridiqueState.getReferentielByCodeSousMotif(codeSousMotif))),
      filter(basis => !!basis),
      throwIfEmpty(() => new Error(`No legal basis ${codeSousMotif}`)),
    );
  }

  getLotUpload(): Observable<{ payload: string }> {
    return this.requests.ask(new IndividuLotUploadRequest(), IndividuLotUploadSuccess);
  }

  postTelecharger(proofs: ProofUpload[], kind?: UploadKind): Observable<unknown> {
    return this.requests.ask(new IndividuTelechargementRequest(proofs, kind), IndividuTelechargementSuccess);
  }

  getUploadProgress(): Observable<UploadProgress | undefined> {
    return this.store.select(IndividuState.uploadProgress);
  }

  resetUploadProgress(): void {
    // NGXS runs a dispatch without a subscriber, so nothing has to be returned here.
    this.store.dispatch(new ResetUploadProgress());
  }

  ibanVerification(account: BankDetails): Observable<unknown> {
    return this.requests.ask(new IbanVerificationRequest(account), IbanVerificationSuccess);
  }

  ibanVerificationSuccess(): Observable<unknown> {
    // Starts no check itself: it hears successes whoever asked for them, but none from before the
    // subscription.
    return this.actions.pipe(ofActionSuccessful(IbanVerificationSuccess));
  }
}
