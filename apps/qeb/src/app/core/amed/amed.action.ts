import type { SyntheseAmed } from '@zuv/models';
import type { AmedValidation } from '@zuv/services';
import type { CartesAmed, FondAmed, RepartitionDispositif, Souhait, StepAmed } from './amed.model';

/** Loads one of the maturities that wait for the saver's choice. */
export class GetAmedRequest {
  static readonly type = '[Amed] Get Amed Request';
  constructor(readonly idOpeInd: string) {}
}

export class SetRegleAmed {
  static readonly type = '[Amed] Set Regle';
  constructor(readonly regle: CartesAmed) {}
}

/** A wish other than the one held drops all that follows it. */
export class SetSouhaitAmed {
  static readonly type = '[Amed] Set Souhait';
  constructor(readonly model: Souhait) {}
}

export class SetRepartitionDispositifAmed {
  static readonly type = '[Amed] Set Repartition Dispositif';
  constructor(readonly model: RepartitionDispositif) {}
}

/** A new chain, which starts at its first step. */
export class SetStepsSaisieAmed {
  static readonly type = '[Amed] Set Steps Saisie';
  constructor(readonly codeCartes: StepAmed[]) {}
}

export class SetCurrentStepSaisieAmed {
  static readonly type = '[Amed] Set Current Step Saisie';
  constructor(readonly step: StepAmed) {}
}

export class SetRepartitionParFondAmed {
  static readonly type = '[Amed] Set Repartition Par Fond';
  constructor(
    readonly step: StepAmed,
    readonly fonds: FondAmed[],
    readonly switchValue: 'euros' | 'pourcentage',
  ) {}
}

export class ClearRepartitionParFondAmed {
  static readonly type = '[Amed] Clear Repartition Par Fond';
}

/** Forgets the form and its entries. A confirmation stays until the next form is loaded. */
export class ClearAmed {
  static readonly type = '[Amed] Clear';
}

export class ValidateOperationAmedRequest {
  static readonly type = '[Amed] Validate Operation Request';
  constructor(readonly payload: AmedValidation) {}
}

export class ValidateOperationAmedSuccess {
  static readonly type = '[Amed] Validate Operation Success';
  constructor(readonly payload: SyntheseAmed) {}
}

export class ValidateOperationAmedError {
  static readonly type = '[Amed] Validate Operation Error';
}
