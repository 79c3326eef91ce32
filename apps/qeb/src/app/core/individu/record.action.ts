import type { Individu } from '@zuv/models';

/** Loads the saver's record where none is held yet; with `reload` always. */
export class IndividuRequest {
  static readonly type = '[Individu] Individu Request';
  constructor(readonly reload = false) {}
}

export class IndividuSuccess {
  static readonly type = '[Individu] Individu Success';
  constructor(readonly payload: Individu) {}
}
