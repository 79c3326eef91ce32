import type { ConfirmOperationParams, ConfirmOperationResponseDto } from '@zuv/models';
import type { DonneesFiscalesValidation, ProvedChange } from './individu.model';

/** The saver accepts the terms of use. */
export class IndividuCGUDecision {
  static readonly type = '[Individu] CGU Decision';
}

export class IndividuPrefRequest {
  static readonly type = '[Individu] Preference Request';
  constructor(readonly payload: { preference: string; choice: boolean }) {}
}

// E-mail and mobile, in force once the code sent to them has come back

/** `idEmail` sends a change again that waits for its code. */
export class IndividuAddEmail {
  static readonly type = '[Individu] Add Email';
  constructor(readonly payload: { mail: string; idEmail?: string | null }) {}
}

export class IndividuAddEmailSuccess {
  static readonly type = '[Individu] Add Email Success';
}

/** The change was sent again. */
export class IndividuConfirmEmailSuccess {
  static readonly type = '[Individu] Confirm Email Success';
}

/** `idMobile` sends a change again that waits for its code. */
export class IndividuMajTelPortableRequest {
  static readonly type = '[Individu] Maj Tel Portable Request';
  constructor(readonly payload: { mobile: string; idMobile?: string | null }) {}
}

export class IndividuMajTelPortableSucess {
  static readonly type = '[Individu] Maj Tel Portable Success';
  /** `domTelRecognized`: entered as a French number, known as one from overseas. */
  constructor(readonly domTelRecognized: boolean) {}
}

/** The change was sent again. */
export class IndividuConfirmTelPortableSuccess {
  static readonly type = '[Individu] Confirm Tel Portable Success';
}

/** The code of an e-mail address or of a mobile number. */
export class IndividuConfirmMobile {
  static readonly type = '[Individu] Confirm Mobile';
  constructor(
    readonly payload: {
      code: string;
      idPco: string;
      isConfirmedMail?: boolean;
      isConfirmedMobile?: boolean;
    },
  ) {}
}

export class IndividuValidateEmailConfirmationSuccess {
  static readonly type = '[Individu] Validate Email Confirmation Success';
}

export class IndividuValidateTelPortableConfirmationSuccess {
  static readonly type = '[Individu] Validate Tel Portable Confirmation Success';
}

export class IndividuValidateOperationSuccess {
  static readonly type = '[Individu] Validate Operation Success';
}

/** Takes back a change that waits for its code: the value before it is in force again. Null: nothing waits. */
export class IndividuCancelOperationRequest {
  static readonly type = '[Individu] Cancel Operation Request';
  constructor(readonly payload: string | null) {}
}

export class IndividuCancelOperationSuccess {
  static readonly type = '[Individu] Cancel Operation Success';
}

/** After a lost mobile was replaced: no number counts as confirmed until the saver has entered it. */
export class ResetPhoneLocally {
  static readonly type = '[Individu] Reset Phone Locally';
}

export class IndividuMajTelRequest {
  static readonly type = '[Individu] Maj Tel Request';
  constructor(readonly payload: { tel: string; mobileType: 'bureau' | 'domicile' }) {}
}

export class IndividuMajTelSuccess {
  static readonly type = '[Individu] Maj Tel Success';
}

// Identity, tax and address

export class IndividuMajPaysFiscalRequest {
  static readonly type = '[Individu] Maj Pays Fiscal Request';
  constructor(readonly payload: string) {}
}

export class IndividuMajPaysFiscalSuccess {
  static readonly type = '[Individu] Maj Pays Fiscal Success';
}

export class IndividuEtatCivilRequest {
  static readonly type = '[Individu] Etat Civil Request';
  constructor(readonly payload: ProvedChange) {}
}

export class IndividuEtatCivilSuccess {
  static readonly type = '[Individu] Etat Civil Success';
}

export class IndividuDonneesFiscalesRequest {
  static readonly type = '[Individu] Donnees Fiscales Request';
  constructor(readonly payload: ProvedChange) {}
}

/** Confirms tax data whose request waits for it. It ends as `IndividuDonneesFiscalesRequest` does. */
export class IndividuValidateDonneesFiscalesRequest {
  static readonly type = '[Individu] Validate Donnees Fiscales Request';
  constructor(readonly payload: DonneesFiscalesValidation) {}
}

export class IndividuDonneesFiscalesSuccess {
  static readonly type = '[Individu] Donnees Fiscales Success';
}

export class IndividuUpdateAdressRequest {
  static readonly type = '[Individu] Update Adress Request';
  constructor(readonly payload: ProvedChange) {}
}

export class IndividuUpdateAdressSuccess {
  static readonly type = '[Individu] Update Adress Success';
}

/** The address is right: letters that came back no longer count against it. */
export class IndividuDesactiveNPAIRequest {
  static readonly type = '[Individu] Desactive NPAI Request';
}

export class IndividuDesactiveNPAISuccess {
  static readonly type = '[Individu] Desactive NPAI Success';
}

/** Who collects by direct debit. */
export class IndividuInformationReferentielReq {
  static readonly type = '[Individu] Information Referentiel Request';
}

// Second factor

/** Begins the confirmation of sensitive operations. */
export class IndividuConfirmOperation {
  static readonly type = '[Individu] Confirm Operation';
  constructor(readonly payload: ConfirmOperationParams) {}
}

export class IndividuConfirmOperationSuccess {
  static readonly type = '[Individu] Confirm Operation Success';
  constructor(readonly payload: ConfirmOperationResponseDto) {}
}
