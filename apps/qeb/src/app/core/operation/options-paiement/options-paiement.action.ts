import type { OptionsPaiement } from '@zuv/models';
import type { OptionsPaiementParams } from './options-paiement.service';

export enum OptionsPaiementType {
  OPTIONS_PAIEMENT_REQUEST = '[OptionsPaiement] OptionsPaiement Request',
  OPTIONS_PAIEMENT_SUCCESS = '[OptionsPaiement] OptionsPaiement Success',
}

/** How a company pays a bonus out. */
export class OptionsPaiementRequest {
  static readonly type = OptionsPaiementType.OPTIONS_PAIEMENT_REQUEST;
  constructor(readonly payload: { idEnt: string; parameters?: OptionsPaiementParams }) {}
}

/** Also dispatched by screens, to override the back end's answer. */
export class OptionsPaiementSuccess {
  static readonly type = OptionsPaiementType.OPTIONS_PAIEMENT_SUCCESS;
  constructor(readonly payload: OptionsPaiement) {}
}
