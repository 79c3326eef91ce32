import type { BaseJuridique } from '@zuv/models';
import type { DeblocagesParams } from './juridique.service';

/** Loads what has to be proved for each kind of request. */
export class ReferentielRequest {
  static readonly type = '[Juridique] Referentiel Request';
}

export class ReferentielSuccess {
  static readonly type = '[Juridique] Referentiel Success';
  constructor(readonly payload: BaseJuridique[]) {}
}

/** Loads the cases in which savings may be withdrawn early. */
export class ReferentielDeblocagesRequest {
  static readonly type = '[Juridique] Referentiel Deblocages Request';
  constructor(readonly payload: DeblocagesParams = {}) {}
}

export class ReferentielDeblocagesSuccess {
  static readonly type = '[Juridique] Referentiel Deblocages Success';
  constructor(readonly payload: BaseJuridique[]) {}
}

/** The same for requests that came by post. */
export class ReferentielDeblocagesCourrierRequest {
  static readonly type = '[Juridique] Referentiel Deblocages Courrier Request';
  constructor(readonly payload: DeblocagesParams = {}) {}
}

export class ReferentielDeblocagesCourrierSuccess {
  static readonly type = '[Juridique] Referentiel Deblocages Courrier Success';
  constructor(readonly payload: BaseJuridique[]) {}
}

/** Has the model of a simplified attestation sent to the saver's e-mail address. */
export class AttestationMailRequest {
  static readonly type = '[Juridique] Attestation Mail Request';
  constructor(readonly payload: string) {}
}
