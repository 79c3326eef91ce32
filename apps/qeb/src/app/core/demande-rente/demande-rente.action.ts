/*
 * Messages of the annuity request, each told apart by its `type` string. The update actions carry
 * answers into the store; the request actions carry everything their call needs, because the
 * handlers send the payload and don't gather it from the state.
 */
import type {
  ChoixRente,
  ContractPath,
  DemandeRenteBody,
  InfosFiscales,
  PathParams,
  RenteFlags,
} from './demande-rente.model';

/** Forgets every answer, and begins with this contract where one is named. */
export class ResetDemandeRente {
  static readonly type = '[DemandeRente] Reset';
  constructor(readonly idSelectedContrat?: string) {}
}

export class UpdatePathParamsRequest {
  static readonly type = '[DemandeRente] Update Path Params Request';
  constructor(readonly payload: PathParams) {}
}

/**
 * Partial: fields left out keep their value. Any such update also drops the legal basis found
 * earlier.
 */
export class UpdateInfosFiscales {
  static readonly type = '[DemandeRente] Update Infos Fiscales';
  constructor(readonly payload: Partial<InfosFiscales>) {}
}

export class UpdateChoixRente {
  static readonly type = '[DemandeRente] Update Choix Rente';
  constructor(readonly payload: Partial<ChoixRente>) {}
}

export class GetPeriodiciteLovRequest {
  static readonly type = '[DemandeRente] Get Periodicite Lov Request';
}

/**
 * To be sent again after an answer has changed, since the change clears the earlier result.
 */
export class GetSousTypeRenteRequest {
  static readonly type = '[DemandeRente] Get Sous Type Rente Request';
  constructor(readonly payload: { pathParams: ContractPath; bodyParams: RenteFlags }) {}
}

export class GetSousTypeRenteSuccess {
  static readonly type = '[DemandeRente] Get Sous Type Rente Success';
  constructor(readonly payload: { sousType: string }) {}
}

export class DemandeRenteRequest {
  static readonly type = '[DemandeRente] Demande Rente Request';
  constructor(readonly payload: { pathParams: PathParams; bodyParams: DemandeRenteBody }) {}
}

/**
 * Also follows when the reference was found in the list of service requests.
 */
export class DemandeRenteSuccess {
  static readonly type = '[DemandeRente] Demande Rente Success';
  constructor(readonly payload: { referenceOp: string }) {}
}
