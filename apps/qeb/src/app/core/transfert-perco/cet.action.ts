import type { DispositifEntreprise, Operation } from '@zuv/models';
import type { BulletinOptionsAnswer } from '../operation/operation.model';
import type { SwitchValue } from '../constants/montant-pourcent';
import type { FondTransfert, TransfertForm } from './cet.model';

/** The form to answer, and where its days can go. The entries made on another form are dropped. */
export class SetTransfertOp {
  static readonly type = '[Cet] Set Transfert Op';
  constructor(
    readonly operation: Operation,
    readonly dispositifs: DispositifEntreprise[],
  ) {}
}

/** Days other than those held drop all that follows them. */
export class SetTransfertForm {
  static readonly type = '[Cet] Set Transfert Form';
  constructor(readonly transfertForm: TransfertForm) {}
}

/** The days of each plan, and the chain of their pages, which starts anew. */
export class SetDetailSaisieSteps {
  static readonly type = '[Cet] Set Detail Saisie Steps';
  constructor(
    readonly steps: string[],
    readonly jours: Record<string, number>,
  ) {}
}

export class SetCurrentStepCet {
  static readonly type = '[Cet] Set Current Step';
  constructor(readonly code: string) {}
}

export class SetRepartitionParFondCet {
  static readonly type = '[Cet] Set Repartition Par Fond';
  constructor(
    readonly code: string,
    readonly fonds: FondTransfert[],
    readonly switchValue: SwitchValue,
  ) {}
}

export class ClearRepartitionParFondCet {
  static readonly type = '[Cet] Clear Repartition Par Fond';
}

export class ClearCet {
  static readonly type = '[Cet] Clear';
}

export class PostBulletinsOptionsTransfert {
  static readonly type = '[Cet] Post Bulletins Options Transfert';
  constructor(readonly payload: BulletinOptionsAnswer & { idBo: string }) {}
}

export class PostBulletinsOptionsTransfertSuccess {
  static readonly type = '[Cet] Post Bulletins Options Transfert Success';
}
