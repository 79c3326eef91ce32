/*
 * Describes the changes that can be asked of the stored bonus answer, each a class that carries
 * its new value if it has one. The store matches them by their `type` text, so two of them must
 * not share it.
 */
import type { SwitchValue } from '../../core/constants/montant-pourcent';
import type { TwoUses } from '../../shared/forms/two-uses/two-uses';
import type { Bulletin } from './bulletin-option.model';

export class SetBulletin {
  static readonly type = '[BulletinOption] Set Bulletin';
  constructor(readonly payload: Bulletin) {}
}

export class SetPrimeForm {
  static readonly type = '[PRIME_FORM] Set prime form';
  constructor(readonly payload: TwoUses) {}
}

export class PrimeFormClearState {
  static readonly type = '[PRIME_FORM] Prime form clear state';
}

/** Of one plan's funds; without a code, of the plans. */
export class SetSwitchMontantPourcent {
  static readonly type = '[BulletinOption] Set Switch Montant Pourcent';
  constructor(
    readonly value: SwitchValue,
    readonly codeDispositifMetier?: string,
  ) {}
}

/**
 * Resets the whole state, where `PrimeFormClearState` drops the split alone.
 */
export class BulletinOptionClearState {
  static readonly type = '[BulletinOption] Clear State';
}
