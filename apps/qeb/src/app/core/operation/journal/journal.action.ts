import type {
  Evenement,
  Operation,
  OperationMigree,
  OperationPer,
  OperationsPage,
  ReferenceOperationPer,
  ValeurListe,
} from '@zuv/models';
import type { EvenementsFilter } from '../../individu/individu.service';
import type { OperationsMigrees } from '../operation.service';

// Several requests of one kind may be under way: a success names the one that it answers (see `Requests.ask`).

// Pages of operations, counted from 0; a type is one of the codes that the journal filters by

/** Of the savings plans. */
export class JournalOpZUVRequest {
  static readonly type = '[Journal] Op ZUV Request';
  constructor(
    readonly page: number,
    readonly typeOp?: string,
  ) {}
}

export class JournalOpZUVSuccess {
  static readonly type = '[Journal] Op ZUV Success';
  constructor(
    readonly payload: OperationsPage,
    readonly request?: object,
  ) {}
}

/** Of the retirement contracts that an insurer keeps. */
export class JournalOpPERRequest {
  static readonly type = '[Journal] Op PER Request';
  constructor(
    readonly page: number,
    readonly typeOp?: string,
  ) {}
}

export class JournalOpPERSuccess {
  static readonly type = '[Journal] Op PER Success';
  constructor(
    readonly payload: OperationsPage,
    readonly request?: object,
  ) {}
}

/** Of migrated contracts. */
export class JournalOpMigreRequest {
  static readonly type = '[Journal] Op Migre Request';
  constructor(
    readonly page: number,
    readonly typeOp?: string,
  ) {}
}

export class JournalOpMigreSuccess {
  static readonly type = '[Journal] Op Migre Success';
  constructor(
    readonly payload: OperationsMigrees,
    readonly request?: object,
  ) {}
}

// Types that the journal filters by: one list for both business lines, told apart by `high`

export class JournalTypeOpZUVRequest {
  static readonly type = '[Journal] Type Op ZUV Request';
}

export class JournalTypeOpZUVSuccess {
  static readonly type = '[Journal] Type Op ZUV Success';
  constructor(readonly payload: ValeurListe[] | null) {}
}

export class JournalTypeOpPERRequest {
  static readonly type = '[Journal] Type Op PER Request';
}

export class JournalTypeOpPERSuccess {
  static readonly type = '[Journal] Type Op PER Success';
  constructor(readonly payload: ValeurListe[] | null) {}
}

// Events

export class JournalEvnmtRequest {
  static readonly type = '[Journal] Evnmt Request';
  constructor(readonly payload: EvenementsFilter) {}
}

export class JournalEvnmtSuccess {
  static readonly type = '[Journal] Evnmt Success';
  constructor(
    readonly payload: Evenement[],
    readonly request?: object,
  ) {}
}

/** The same, with all that the answer says. */
export class JournalFullRequest {
  static readonly type = '[Journal] Full Request';
  constructor(readonly payload: EvenementsFilter) {}
}

export class JournalFullSuccess {
  static readonly type = '[Journal] Full Success';
  constructor(readonly payload: { evenementsDto: Evenement[] }) {}
}

// One operation

export class JournalDetailsRequest {
  static readonly type = '[Journal] Details Request';
  constructor(readonly payload: string) {}
}

export class JournalDetailsSuccess {
  static readonly type = '[Journal] Details Success';
  constructor(
    readonly payload: Operation | undefined,
    readonly request?: object,
  ) {}
}

export class GetDetailsOpPerRequest {
  static readonly type = '[Journal] Get Details Op Per Request';
  constructor(readonly payload: OperationMigree) {}
}

export class GetDetailsOpPerSuccess {
  static readonly type = '[Journal] Get Details Op Per Success';
  constructor(
    readonly payload: OperationPer,
    readonly request?: object,
  ) {}
}

/** Cancels an operation. A change that waits for its code is cancelled by `IndividuCancelOperationRequest`. */
export class CancelOperationRequest {
  static readonly type = '[Journal] Cancel Operation Request';
  constructor(readonly payload: string) {}
}

/** An operation, or a change that waited for its code, was taken back. */
export class CancelOperationSuccess {
  static readonly type = '[Journal] Cancel Operation Success';
}

/** Loads the forms that wait for the saver. */
export class BORequest {
  static readonly type = '[Journal] BO Request';
}

/** Lets the saver answer a form again: `payloadGestion` is "echeanceLegale" for the choice at a maturity. */
export class OperationAnnulationRequest {
  static readonly type = '[Journal] Operation Annulation Request';
  constructor(
    readonly payloadOp: string,
    readonly payloadGestion?: string,
  ) {}
}

export class OperationAnnulationSuccess {
  static readonly type = '[Journal] Operation Annulation Success';
  constructor(readonly payload: Operation) {}
}

// Documents, known by an identifier until they are fetched

/** Has the voucher written that goes with a cheque. */
export class TelechargerChequeRequest {
  static readonly type = '[Journal] Telecharger Cheque Request';
  constructor(readonly payload: ReferenceOperationPer) {}
}

export class TelechargerChequeSuccess {
  static readonly type = '[Journal] Telecharger Cheque Success';
  constructor(
    readonly payload: string,
    readonly request?: object,
  ) {}
}

/** Has the bank details written that a payment goes to. */
export class TelechargerRibRequest {
  static readonly type = '[Journal] Telecharger Rib Request';
  constructor(readonly payload: ReferenceOperationPer) {}
}

export class TelechargerRibSuccess {
  static readonly type = '[Journal] Telecharger Rib Success';
  constructor(
    readonly payload: string,
    readonly request?: object,
  ) {}
}

/** Has the operations between two days ("dd/MM/yyyy") written as "PDF" or "XLS". */
export class DocExportIdRURequest {
  static readonly type = '[Journal] Doc Export Id RU Request';
  constructor(
    readonly payload1: string,
    readonly payload2: string,
    readonly payload3: string,
    readonly payload4: string,
  ) {}
}

/** An empty list: there was nothing to export. */
export class GetIdRUSuccess {
  static readonly type = '[Journal] Get Id RU Success';
  constructor(readonly payload: string[]) {}
}

/** Fetches a document and hands it to the saver under this name. */
export class DocJetonRequest {
  static readonly type = '[Journal] Doc Jeton Request';
  constructor(
    readonly idDocument: string,
    readonly fileName: string,
  ) {}
}

export class DocJetonSuccess {
  static readonly type = '[Journal] Doc Jeton Success';
}
