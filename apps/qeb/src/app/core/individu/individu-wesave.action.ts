/** A token that opens the partner's service once. */
export class IndividuWesaveTokenRequest {
  static readonly type = '[IndividuWesave] Wesave Token Request';
}

export class IndividuWesaveTokenSuccess {
  static readonly type = '[IndividuWesave] Wesave Token Success';
  constructor(readonly payload: { token: string }) {}
}

export class IndividuWesaveAmountRequest {
  static readonly type = '[IndividuWesave] Wesave Amount Request';
}

export class IndividuWesaveAmountSuccess {
  static readonly type = '[IndividuWesave] Wesave Amount Success';
  constructor(readonly payload: number) {}
}

/** The saver has opened the partner's service. */
export class IndividuWesaveCreateAccessEvent {
  static readonly type = '[EventCreate] Event Create Request';
}
