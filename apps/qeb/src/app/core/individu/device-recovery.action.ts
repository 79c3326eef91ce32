import type { ConfirmOperationResponseDto } from '@zuv/models';
import type { MobileRecovery } from './individu.model';

/** Somebody lost the device that proves who he is: a code goes to his mobile. */
export class IndividuDeviceRecoveryValidationRequest {
  static readonly type = '[Devices] Recovery Validation Request';
  constructor(readonly payload: MobileRecovery) {}
}

export class IndividuDeviceRecoveryValidationSuccess {
  static readonly type = '[Devices] Recovery Validation Success';
  constructor(readonly payload: ConfirmOperationResponseDto) {}
}

/** The fields of the first step, with the code and the event that it came with. */
export class IndividuDeviceRecoveryConfirmationRequest {
  static readonly type = '[Devices] Recovery Confirmation Request';
  constructor(readonly payload: MobileRecovery & { code: string; idEvt: string; numeroOperation: number }) {}
}

export class IndividuDeviceRecoveryConfirmationSuccess {
  static readonly type = '[Devices] Recovery Confirmation Success';
}
