import type { ConfirmOperationResponseDto } from '@zuv/models';
import type { MobileRecovery } from './individu.model';

export enum IndividuMobileType {
  MOBILE_RECOVERY_VALIDATE_REQUEST = '[IndividuMobile] Recovery Validation Request',
  MOBILE_RECOVERY_VALIDATE_SUCCESS = '[IndividuMobile] Recovery Validation Success',
  MOBILE_RECOVERY_CONFIRM_REQUEST = '[IndividuMobile] Recovery Confirmation Request',
  MOBILE_RECOVERY_CONFIRM_SUCCCESS = '[IndividuMobile] Recovery Confirmation Success',
}

/** Somebody lost the mobile that his codes go to: one goes to the new number. */
export class IndividuMobileRecoveryValidationRequest {
  static readonly type = IndividuMobileType.MOBILE_RECOVERY_VALIDATE_REQUEST;
  constructor(readonly payload: MobileRecovery) {}
}

export class IndividuMobileRecoveryValidationSuccess {
  static readonly type = IndividuMobileType.MOBILE_RECOVERY_VALIDATE_SUCCESS;
  constructor(readonly payload: ConfirmOperationResponseDto) {}
}

/** The fields of the first step, with the code and the event that it came with. */
export class IndividuMobileRecoveryConfirmationRequest {
  static readonly type = IndividuMobileType.MOBILE_RECOVERY_CONFIRM_REQUEST;
  constructor(readonly payload: MobileRecovery & { code: string; idEvt: string; numeroOperation: number }) {}
}

export class IndividuMobileRecoveryConfirmationSuccess {
  static readonly type = IndividuMobileType.MOBILE_RECOVERY_CONFIRM_SUCCCESS;
}
