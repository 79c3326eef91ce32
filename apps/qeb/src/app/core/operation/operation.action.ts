import type { Operation } from '@zuv/models';
import type { BulletinOptionsAnswer, OperationQuery } from './operation.model';

// Forms that the saver answers: bonuses, maturities, days of leave

/** Loads the forms that wait for an answer. */
export class OperationRequest {
  static readonly type = '[Operation] Operation Request';
}

/** The forms that wait for an answer, or the payment that was just accepted. */
export class OperationSuccess {
  static readonly type = '[Operation] Operation Success';
  constructor(readonly payload: Operation[] | Partial<Operation>) {}
}

/** A payment into a retirement contract was accepted. */
export class OperationArt83Success {
  static readonly type = '[Operation] Operation Art83 Success';
  constructor(readonly payload: Partial<Operation>) {}
}

/** The saver begins to answer a form. */
export class OperationDebutSaisie {
  static readonly type = '[Operation] Debut Saisie';
  constructor(readonly payload: string) {}
}

export class OperationDebutSaisieSuccess {
  static readonly type = '[Operation] Debut Saisie Success';
  constructor(readonly payload: Operation) {}
}

export class PostBulletinsOptions {
  static readonly type = '[Operation] Post Bulletins Options';
  constructor(readonly payload: BulletinOptionsAnswer & { idBo: string }) {}
}

export class PostBulletinsOptionsSuccess {
  static readonly type = '[Operation] Post Bulletins Options Success';
  constructor(readonly payload: { referenceOp: string }) {}
}

/** Has a form written as a document. */
export class PostBulletinsOptionsOi {
  static readonly type = '[Operation] Post Bulletins Options Oi';
  constructor(readonly payload: string) {}
}

export class PostBulletinsOptionsOiSuccess {
  static readonly type = '[Operation] Post Bulletins Options Oi Success';
  /** `text` is the identifier of the document. */
  constructor(readonly payload: { data: { text: string } }) {}
}

/** Loads the forms that go with one: answering it moves on to them. */
export class OperationsConcomitantesRequest {
  static readonly type = '[Operation] Operations Concomitantes Request';
  constructor(readonly payload: { idOp: string }) {}
}

export class OperationsConcomitantesSuccess {
  static readonly type = '[Operation] Operations Concomitantes Success';
  constructor(readonly payload: Operation[]) {}
}

// Single operations and lists

/** With `failSafe` a failure is an answer too: `OperationByIdError`. */
export class OperationByIdRequest {
  static readonly type = '[Operation] Operation By Id Request';
  constructor(
    readonly ref: string,
    readonly failSafe = false,
  ) {}
}

export class OperationByIdSuccess {
  static readonly type = '[Operation] Operation By Id Success';
  constructor(readonly payload: Operation | undefined) {}
}

export class OperationByIdError {
  static readonly type = '[Operation] Operation By Id Error';
}

/** Asks, type by type, whether something is under way. */
export class HasOperationEnCoursRequest {
  static readonly type = '[Operation] Has Operation En Cours Request';
  constructor(readonly payload: (OperationQuery & { typeOI: string })[]) {}
}

export class OperationEnCoursRequest {
  static readonly type = '[Operation] Operation En Cours Request';
  constructor(readonly payload: OperationQuery) {}
}

/** Loads the operation of one service request. */
export class OperationEnCoursByIdDSRequest {
  static readonly type = '[Operation] Operation En Cours By Id DS Request';
  constructor(readonly payload: OperationQuery) {}
}

/** Answered by `GenericOperationExceptionnelSuccess` when booked operations ("CPTA") are asked for. */
export class GenericOperationRequest {
  static readonly type = '[Operation] Generic Operation Request';
  constructor(readonly payload: OperationQuery) {}
}

export class GenericOperationSuccess {
  static readonly type = '[Operation] Generic Operation Success';
  constructor(readonly payload: Operation[]) {}
}

export class GenericOperationExceptionnelSuccess {
  static readonly type = '[Operation] Generic Operation Exceptionnel Success';
  constructor(readonly payload: Operation[]) {}
}

/** Loads the operations of the year that `dtDebut` lies in. */
export class OperationByYearRequest {
  static readonly type = '[Operation] Operation By Year Request';
  constructor(readonly payload: OperationQuery & { dtDebut: string }) {}
}

/** Loads the operations made this year, once a sign-in. */
export class OperationVVDFRequest {
  static readonly type = '[Operation] Operation VVDF Request';
  constructor(readonly payload: OperationQuery) {}
}
