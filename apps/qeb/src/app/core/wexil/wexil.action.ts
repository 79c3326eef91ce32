/** Loads the saver's subscriptions to the managed allocation where none are held yet; with `clearCache` always. */
export class GetProjetsWexilRequest {
  static readonly type = '[Wexil] Get Projets Request';
  constructor(readonly clearCache = false) {}
}
