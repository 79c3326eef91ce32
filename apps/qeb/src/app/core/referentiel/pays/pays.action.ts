import type { Pays } from '@zuv/models';

/** Loads the countries, once. */
export class GetPaysRequest {
  static readonly type = '[Pays] Get pays request';
}

export class GetPaysSuccess {
  static readonly type = '[Pays] Get pays success';
  constructor(readonly payload: Pays[]) {}
}
