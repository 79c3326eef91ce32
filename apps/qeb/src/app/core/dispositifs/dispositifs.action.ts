import type { PositionDispositif } from '@zuv/models';

/** Loads the saver's plans where none are held yet; with `reload` always. */
export class NewDispositifRequest {
  static readonly type = '[Dispositifs] New Dispositif Request';
  constructor(readonly reload = false) {}
}

export class NewDispositifSuccess {
  static readonly type = '[Dispositifs] New Dispositif Success';
  constructor(readonly payload: PositionDispositif[]) {}
}
