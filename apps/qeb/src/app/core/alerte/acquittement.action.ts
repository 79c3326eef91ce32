/** Loads what the saver must acknowledge before he goes on. */
export class AlerteAcquittableRequest {
  static readonly type = '[Alerte] Acquittable Request';
  /** Two letters. */
  constructor(readonly lang: string) {}
}
