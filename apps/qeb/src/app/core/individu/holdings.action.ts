/*
 * Declares the store's actions for an account linked from elsewhere and for the saver's loans,
 * fund positions, contracts and annuity rights. They only carry data: the static `type` picks the
 * handler and the constructor's fields hold its input or result.
 */
import type { OffrePret } from '@zuv/models';
import type { DroitsRente } from './individu.model';

// An account elsewhere, linked to this one

export class IndividuLinkAccountVisAgregRequest {
  static readonly type = '[Individu] Link Account Vis Agreg Request';
  constructor(readonly payload: { identifiant: string; password: string }) {}
}

export class IndividuGetMontantLinkedAccountVisAgregRequest {
  static readonly type = '[Individu] Get Montant Linked Account Vis Agreg Request';
}

/**
 * Null is allowed beside a number, so a reader has to tell it from an amount of 0.
 */
export class IndividuGetMontantLinkedAccountVisAgregSuccess {
  static readonly type = '[Individu] Get Montant Linked Account Vis Agreg Success';
  constructor(readonly payload: number | null) {}
}

/**
 * The payload is the bare string, not an object like that of the link request.
 */
export class IndividuUpdateLoginVisionAgregee {
  static readonly type = '[Individu] Update Login Vision Agregee';
  constructor(readonly payload: string) {}
}

/**
 * Names no account, so the handler can't learn from the action which one is meant.
 */
export class IndividuDesactLinkedAccountRequest {
  static readonly type = '[Individu] Desact Linked Account Request';
}

export class IndividuDesactLinkedAccountSuccess {
  static readonly type = '[Individu] Desact Linked Account Success';
}

// What the saver holds

export class IndividuPretDisponibleSuccess {
  static readonly type = '[Individu] Pret Disponible Success';
  constructor(readonly payload: OffrePret) {}
}

/** Asks for each of these companies whether the saver holds something there. */
export class IndividuPositionFondsRequest {
  static readonly type = '[Individu] Position Fonds Request';
  constructor(readonly payload: string[]) {}
}

/**
 * Each entry names its `idEnt`, so a result can be matched to its company without relying on the
 * order of the request's list.
 */
export class IndividuPositionFondsSuccess {
  static readonly type = '[Individu] Position Fonds Success';
  constructor(readonly payload: { idEnt: string; hasPos: boolean }[]) {}
}

export class IndividuContratsPerRequest {
  static readonly type = '[Individu] Contrats Per Request';
}

export class IndividuDroitsRenteRequest {
  static readonly type = '[Individu] Droits Rente Request';
}

/**
 * Brings all the rights in one object; the request that asks for them has no parameters.
 */
export class IndividuDroitsRenteSuccess {
  static readonly type = '[Individu] Droits Rente Success';
  constructor(readonly payload: DroitsRente) {}
}
