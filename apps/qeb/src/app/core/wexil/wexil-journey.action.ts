/*
 * Names what can happen while a saver subscribes to the managed allocation, and fixes the data
 * that goes with it. Most loads come as a pair: a request with what the question needs, then a
 * success with the answer. The list, the questionnaires, the alerts and the deletion have no
 * success here. The `type` strings tell the actions apart, so each must stay distinct.
 */
import type { CibleWexil, CredentialOrSMSCode, PerformanceWexil, ProjectionWexil } from '@zuv/models';
import type {
  DemandeCone,
  SouhaitWexil,
  SyntheseWexil,
  TarifsWexil,
  WexilEntries,
} from './wexil-journey.model';

/** Loads a list of the back office, once. */
export class GetListByTypeWexilRequest {
  static readonly type = '[Wexil] Get List By Type Request';
  constructor(readonly payload: string) {}
}

export class GetPcoProfilRequest {
  static readonly type = '[Wexil] Get Pco Profil Request';
}

export class LoadAlerteWexil {
  static readonly type = '[Wexil] Load Alertes';
}

/** Loads the price of each plan, once. */
export class GetTarifWexilRequest {
  static readonly type = '[Wexil] Get Tarif Request';
}

/**
 * Carries the prices of all plans in one map, although `getTarifWexil` of the service asks for a
 * single plan per call.
 */
export class GetTarifWexilSuccess {
  static readonly type = '[Wexil] Get Tarif Success';
  constructor(readonly payload: TarifsWexil) {}
}

/**
 * The date of the payload must already be "dd/MM/yyyy", as `souhaitOf` writes it.
 */
export class GetRepartitionCibleRequest {
  static readonly type = '[Wexil] Get Repartition Cible Request';
  constructor(readonly payload: SouhaitWexil) {}
}

export class GetRepartitionCibleSuccess {
  static readonly type = '[Wexil] Get Repartition Cible Success';
  constructor(readonly payload: CibleWexil) {}
}

export class GetPerformancesWexil {
  static readonly type = '[Wexil] Get Performances';
  constructor(readonly payload: { idDispositif: string }) {}
}

/**
 * The service answers a list but the payload is one entry; `undefined` stands for a plan without
 * any.
 */
export class GetPerformancesWexilSuccess {
  static readonly type = '[Wexil] Get Performances Success';
  constructor(readonly payload: PerformanceWexil | undefined) {}
}

/** For the company of this identifier. */
export class GetFraisEcretementWexilRequest {
  static readonly type = '[Wexil] Get Frais Ecretement Request';
  constructor(readonly payload: string) {}
}

export class GetFraisEcretementWexilSuccess {
  static readonly type = '[Wexil] Get Frais Ecretement Success';
  constructor(readonly payload: { mtFactureTTC: number }) {}
}

/**
 * `anneesCone` counts months: a horizon of 10 years is sent as 120.
 */
export class GetDataRendementWexil {
  static readonly type = '[Wexil] Get Data Rendement';
  constructor(readonly payload: DemandeCone) {}
}

export class GetDataRendementWexilSuccess {
  static readonly type = '[Wexil] Get Data Rendement Success';
  constructor(readonly payload: ProjectionWexil) {}
}

/** Another plan first drops all that was entered for the one before. */
export class SetWexilEntries {
  static readonly type = '[Wexil] Set Entries';
  constructor(readonly payload: Partial<WexilEntries>) {}
}

/**
 * Brings only the proof of identity; the rest of the body that `validationWexil` posts has to come
 * from elsewhere.
 */
export class ValidateWexil {
  static readonly type = '[Wexil] Validate';
  constructor(readonly payload: CredentialOrSMSCode) {}
}

export class ValidateWexilSuccess {
  static readonly type = '[Wexil] Validate Success';
  constructor(readonly payload: SyntheseWexil) {}
}

/**
 * Without a payload, so a handler learns that the validation failed but not why.
 */
export class ValidateWexilError {
  static readonly type = '[Wexil] Validate Error';
}

export class DeleteAbonnementWexilRequest {
  static readonly type = '[Wexil] Delete Abonnement Request';
  constructor(readonly payload: { idDispositif: string }) {}
}

export class ClearWexil {
  static readonly type = '[Wexil] Clear';
}
