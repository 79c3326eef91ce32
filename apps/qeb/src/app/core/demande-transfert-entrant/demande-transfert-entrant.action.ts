/*
 * Messages for the steps of an incoming transfer: the earlier requests, the contract, the uploaded
 * batch, the step and the submission. The choices are stored one at a time, but the submission
 * carries its own path and body.
 */
import type { ContratPer } from '@zuv/models';
import type {
  BodyParamsDTE,
  DemandeTransfertEntrantSteps,
  PathParamsDTE,
} from './demande-transfert-entrant.model';

/** Loads the saver's earlier requests. */
export class GetDemandesTransfertEntrantRequest {
  static readonly type = '[DTE] Get Demandes Request';
}

/**
 * Undefined takes the selection back.
 */
export class ContratPerSelectedDTERequest {
  static readonly type = '[DTE] Contrat Per Selected Request';
  constructor(readonly payload: ContratPer | undefined) {}
}

export class UpdatePathParamsDTERequest {
  static readonly type = '[DTE] Update Path Params Request';
  constructor(readonly payload: PathParamsDTE) {}
}

export class UpdateIdLotUploadDTERequest {
  static readonly type = '[DTE] Update Id Lot Upload Request';
  constructor(readonly idLotUpload: string) {}
}

/**
 * Step and motive travel together: an update of the step always replaces the motive too. The
 * motive later serves to recognise a request of the same kind in the list.
 */
export class UpdateFormStepDTERequest {
  static readonly type = '[DTE] Update Form Step Request';
  constructor(
    readonly formStep: DemandeTransfertEntrantSteps,
    readonly codeSSMotif: string,
  ) {}
}

/** Only a request with `isJYX` goes to a contract, and uses `pathParams`. */
export class DemandeTransfertEntrantRequest {
  static readonly type = '[DTE] Demande Request';
  constructor(readonly payload: { pathParams?: PathParamsDTE; bodyParams: BodyParamsDTE; isJYX: boolean }) {}
}

/** Back to the home, without any choice. */
export class ResetDTE {
  static readonly type = '[DTE] Reset';
}
