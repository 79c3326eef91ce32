/*
 * Actions that bring funds and the dates of their orders into the store: a request carries
 * identifiers and GetFondSuccess the loaded fund, while the dates have no success action because
 * the handler of GetFondVlRequest stores them itself.
 */
import type { PositionFonds } from '@zuv/models';

export enum FondEnumAction {
  GET_FOND_REQUEST = '[Fond] Get Fond Request',
  GET_FOND_SUCCESS = '[Fond] Get Fond Success',
  GET_FOND_VL_REQUEST = '[Fond] Get Fond VL Request',
}

/** Loads a fund, once a sign-in. */
export class GetFondRequest {
  static readonly type = FondEnumAction.GET_FOND_REQUEST;
  constructor(readonly payload: string) {}
}

export class GetFondSuccess {
  static readonly type = FondEnumAction.GET_FOND_SUCCESS;
  constructor(readonly payload: PositionFonds) {}
}

/** When orders on these funds are carried out. */
export class GetFondVlRequest {
  static readonly type = FondEnumAction.GET_FOND_VL_REQUEST;
  constructor(
    readonly idsFond: string[],
    readonly dateAnnonce?: string | null,
  ) {}
}
