/*
 * Messages about bank accounts, mandates and proofs that go through the NGXS store. A request
 * carries what its handler needs, and the matching success tells whoever waits that it is done,
 * with a payload only where there is a result to pass on. NGXS finds handlers by the static `type`
 * string, so each string must stay unique.
 */
import type { BankAccountChange, BankDetails, IbanList, ProofUpload, UploadKind } from './individu.model';

export class GetIbanRequest {
  static readonly type = '[Iban] Get Iban Request';
}

export class GetIbanSuccess {
  static readonly type = '[Iban] Get Iban Success';
  constructor(readonly payload: IbanList) {}
}

export class IbanVerificationRequest {
  static readonly type = '[Iban] Check Iban Request';
  constructor(readonly payload: BankDetails) {}
}

/**
 * Doesn't say which account was accepted, so a listener that needs to know must remember what it
 * sent.
 */
export class IbanVerificationSuccess {
  static readonly type = '[Iban] Check Iban Success';
}

/** Signs a direct-debit mandate for this bank account, else for the one that the saver pays from. */
export class CreateMandatRequest {
  static readonly type = '[Iban] Create Mandat';
  constructor(readonly payload?: string) {}
}

export class CreateMandatSuccess {
  static readonly type = '[Iban] Create Mandat Success';
}

export class DeleteMandatRequest {
  static readonly type = '[Iban] Delete Mandat';
  constructor(readonly payload: string) {}
}

export class DeleteMandatSuccess {
  static readonly type = '[Iban] Delete Mandat Success';
}

/** Ends the mandate that this confirmation belongs to. */
export class RevoqueMandatRequest {
  /**
   * The prefix differs from the other mandate actions; handlers match on the whole string, so it
   * has no effect on routing.
   */
  static readonly type = '[Individu] Revoque Mandat Request';
  constructor(readonly payload: string) {}
}

export class RevoqueMandatSuccess {
  static readonly type = '[Individu] Revoque Mandat Success';
}

export class IndividuIbanRequest {
  static readonly type = '[Individu] Iban Request';
  constructor(readonly payload: BankAccountChange) {}
}

export class IndividuIbanSuccess {
  static readonly type = '[Individu] Iban Success';
}

// Proofs go up in a batch, before the request that names it

export class IndividuLotUploadRequest {
  static readonly type = '[Individu] Lot Upload Request';
}

export class IndividuLotUploadSuccess {
  static readonly type = '[Individu] Lot Upload Success';
  constructor(readonly payload: string) {}
}

/**
 * `typeUpload` falls back to its default also when a caller passes undefined, as `postTelecharger`
 * does when it gets no kind.
 */
export class IndividuTelechargementRequest {
  static readonly type = '[Individu] Telechargement Request';
  constructor(
    readonly payload: ProofUpload[],
    readonly typeUpload: UploadKind = '[a_priori]',
  ) {}
}

/** All files are up. */
export class IndividuTelechargementSuccess {
  static readonly type = '[Individu] Telechargement Success';
}

export class ResetUploadProgress {
  static readonly type = '[Individu] Reset Upload Progress';
}
