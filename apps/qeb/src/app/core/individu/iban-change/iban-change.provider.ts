import { inject, InjectionToken } from '@angular/core';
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

/**
 * Another bank account, and proofs of any request. Failures are recorded under `CHECK_IBAN_ERROR`
 * (406: the account is refused), `GET_LOT_UPLOAD_ERROR` and `TELECHARGER_ERROR`.
 */
export class IbanChangeProviderImpl {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);
  private readonly requests = inject(Requests);

  /** What has to be proved for this sub-motive. Fails when that can't be loaded or isn't known. */
  getBaseJuridiqueDto(codeSousMotif: string): Observable<BaseJuridique> {
    return this.store.dispatch(new ReferentielRequest()).pipe(
      map(() => this.store.selectSnapshot(JuridiqueState.getReferentielByCodeSousMotif(codeSousMotif))),
      filter(basis => !!basis),
      throwIfEmpty(() => new Error(`No legal basis ${codeSousMotif}`)),
    );
  }

  /** Opens a batch of proofs; `payload` is its identifier. */
  getLotUpload(): Observable<{ payload: string }> {
    return this.requests.ask(new IndividuLotUploadRequest(), IndividuLotUploadSuccess);
  }

  /** Emits once all files are there. */
  postTelecharger(proofs: ProofUpload[], kind?: UploadKind): Observable<unknown> {
    return this.requests.ask(new IndividuTelechargementRequest(proofs, kind), IndividuTelechargementSuccess);
  }

  /** Undefined while nothing goes up. */
  getUploadProgress(): Observable<UploadProgress | undefined> {
    return this.store.select(IndividuState.uploadProgress);
  }

  resetUploadProgress(): void {
    this.store.dispatch(new ResetUploadProgress());
  }

  /** Emits when this account is accepted. */
  ibanVerification(account: BankDetails): Observable<unknown> {
    return this.requests.ask(new IbanVerificationRequest(account), IbanVerificationSuccess);
  }

  /** Emits after each account that was accepted. */
  ibanVerificationSuccess(): Observable<unknown> {
    return this.actions.pipe(ofActionSuccessful(IbanVerificationSuccess));
  }
}

export const IBAN_PROVIDER = new InjectionToken<IbanChangeProviderImpl>('IBAN_PROVIDER', {
  factory: () => new IbanChangeProviderImpl(),
});
