/*
 * Defines the actions that `EntrepriseState` handles, with their type strings gathered in one
 * enumeration. A request carries what to ask for, and a success carries the answer to be stored.
 */
import type { Entreprise, LogoEntreprise } from '@zuv/models';
import type { DispositifParam, EntrepriseParam } from './entreprise.service';

/**
 * NGXS finds handlers by these strings, so each must stay unique. The enumeration has to stand
 * above the classes, as their static fields read it while the classes are being defined.
 */
export enum EntrepriseEnumAction {
  GET_ENTREPRISE_REQUEST = '[Entreprise] Get Entreprise Request',
  GET_ENTREPRISE_SUCCESS = '[Entreprise] Get Entreprise Success',
  GET_ALL_ENTREPRISE_REQUEST = '[Entreprise] Get ALL Entreprise Request',
  GET_ALL_ENTREPRISE_SUCCESS = '[Entreprise] Get ALL Entreprise Success',
  /**
   * Has no success counterpart: the handler writes the plans straight to the slice.
   */
  GET_DISPOSITIFS_REQUEST = '[Entreprise] Get Dispositifs Request',
  GET_LOGOS_REQUEST = '[Entreprise] Get logo Request',
  GET_LOGOS_SUCCESS = '[Entreprise] Get logo Succes',
}

/** Loads a company, once a sign-in. */
export class GetEntrepriseRequest {
  static readonly type = EntrepriseEnumAction.GET_ENTREPRISE_REQUEST;
  /**
   * `id` alone decides whether the company is already held; `entrepriseParam` matters only when a
   * request is really sent.
   */
  constructor(readonly payload: { id: string; entrepriseParam?: EntrepriseParam }) {}
}

export class GetEntrepriseSuccess {
  static readonly type = EntrepriseEnumAction.GET_ENTREPRISE_SUCCESS;
  constructor(readonly payload: Entreprise) {}
}

/** Loads every company that the saver works or has worked for, once a sign-in. */
export class GetALLEntrepriseRequest {
  static readonly type = EntrepriseEnumAction.GET_ALL_ENTREPRISE_REQUEST;
}

export class GetALLEntrepriseSuccess {
  static readonly type = EntrepriseEnumAction.GET_ALL_ENTREPRISE_SUCCESS;
  constructor(readonly payload: Entreprise[]) {}
}

/** Loads the plans that a company offers; the last answer is kept. */
export class GetDispositifsRequest {
  static readonly type = EntrepriseEnumAction.GET_DISPOSITIFS_REQUEST;
  constructor(readonly payload: { idEnt: string; dispositifParam?: DispositifParam }) {}
}

export class GetLogosRequest {
  static readonly type = EntrepriseEnumAction.GET_LOGOS_REQUEST;
  /**
   * The company's identifier.
   */
  constructor(readonly payload: string) {}
}

export class GetLogosSuccess {
  static readonly type = EntrepriseEnumAction.GET_LOGOS_SUCCESS;
  /**
   * Doesn't say whose logo it is; the request handler records that separately in `logoOf`.
   */
  constructor(readonly payload: LogoEntreprise) {}
}
