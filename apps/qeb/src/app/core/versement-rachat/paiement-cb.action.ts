import type { ContratVersement, DemandeCb, EtatCb } from '@zuv/models';
import type { SaisieVersement } from './versement.model';

export type DemandeCbStandard = DemandeCb & { prestaCB: string; isVantrelActive: boolean };
export type DemandeCbJyx = DemandeCb & ContratVersement & { montant: number; compteReflet?: string };

/** What outlives the trip to the card provider, and the reload before the embedded form. */
export interface PaiementCbEnCours {
  /** Of the operation that waits for its payment. */
  reference: string;
  saisie: SaisieVersement;
  formToken?: string;
  /** The provider has sent the saver back with it. The browser's Back brings none. */
  status?: 'success';
}

/** Asks for the provider's way in: a form as HTML, or the token of the embedded form. */
export class CallPrestaCBRequest {
  static readonly type = '[Paiement CB] Call Presta Request';
  constructor(readonly payload: DemandeCbStandard) {}
}

export class CallPrestaCBSuccess {
  static readonly type = '[Paiement CB] Call Presta Success';
  constructor(readonly payload: string) {}
}

/** The same for a contract that an insurer keeps; it always gives a form. */
export class CallPrestaCBJyxRequest {
  static readonly type = '[Paiement CB] Call Presta Jyx Request';
  constructor(readonly payload: DemandeCbJyx) {}
}

export class CallPrestaCBJyxSuccess {
  static readonly type = '[Paiement CB] Call Presta Jyx Success';
  constructor(readonly payload: string) {}
}

/** Asks whether an operation is paid: nothing in the address of a return proves it. */
export class EtatCbRequest {
  static readonly type = '[Paiement CB] Etat Request';
  constructor(readonly payload: string) {}
}

export class EtatCbSuccess {
  static readonly type = '[Paiement CB] Etat Success';
  constructor(readonly payload: EtatCb) {}
}

/** Without a payload, forgets it. */
export class KeepPaiementCb {
  static readonly type = '[Paiement CB] Keep';
  constructor(readonly payload?: PaiementCbEnCours) {}
}
