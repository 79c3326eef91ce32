import type { OptimisationParams, OptimisationVersement } from '@zuv/models';

/** Loads what this company has added to the saver's payments this year, and may still add. */
export class AbondementRequest {
  static readonly type = '[Abondement] Abondement Request';
  constructor(readonly payload: string) {}
}

/** Loads the plans of this company that receive matching. */
export class GetDispositifsAbondablesReq {
  static readonly type = '[Abondement] Get Dispositifs Abondables Request';
  constructor(readonly payload: string) {}
}

/** Asks which payments bring the most matching; `idOpeInd` is "" outside a bonus. */
export class PostOptimisationVersement {
  static readonly type = '[Abondement] Post Optimisation Versement';
  constructor(readonly payload: { idEnt: string; idOpeInd: string; parameters: OptimisationParams }) {}
}

export class PostOptimisationVersementSuccess {
  static readonly type = '[Abondement] Post Optimisation Versement Success';
  constructor(readonly payload: OptimisationVersement) {}
}
