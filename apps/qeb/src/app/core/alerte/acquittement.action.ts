/** Loads what the saver must acknowledge before he goes on. It ends well also when that fails. */
export class AlerteAcquittableRequest {
  static readonly type = '[Alerte] Acquittable Request';
  /** Two letters. */
  constructor(readonly lang: string) {}
}

/** The saver has acknowledged all that one step shows. */
export class AcquittementRequest {
  static readonly type = '[Alerte] Acquittement Request';
  constructor(readonly step: number) {}
}

export class AcquittementSuccess {
  static readonly type = '[Alerte] Acquittement Success';
}
