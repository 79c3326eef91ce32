import type { Device, DeviceUpdate } from '@zuv/models';

export class IndividuDevicesRequest {
  static readonly type = '[Devices] Devices Request';
}

export class IndividuDevicesSuccess {
  static readonly type = '[Devices] Devices Success';
  constructor(readonly payload: Device[]) {}
}

export class IndividuDeviceUpdateRequest {
  static readonly type = '[Devices] Update Request';
  constructor(readonly payload: DeviceUpdate) {}
}

export class IndividuDeviceUpdateSuccess {
  static readonly type = '[Devices] Update Success';
  constructor(readonly payload: Device) {}
}

/** The name under which each failed attempt at an update is recorded, unless it is a wrong code or a conflict. */
export const DEVICE_UPDATE_ERROR = 'individuDeviceUpdateRequest';

/** The last attempt at this update has failed. */
export class IndividuDeviceUpdateError {
  static readonly type = '[Devices] Update Error';
  constructor(
    readonly update: DeviceUpdate,
    readonly failure: unknown,
  ) {}
}

export class IndividuDeviceDeleteRequest {
  static readonly type = '[Devices] Delete Request';
  /** `uuid` is the `id` of the record. */
  constructor(readonly uuid: string) {}
}

export class IndividuDeviceDeleteSuccess {
  static readonly type = '[Devices] Delete Success';
  constructor(readonly uuid: string) {}
}

/** The first-login wizard asks for this device no more. */
export class IndividuDeviceIgnore {
  static readonly type = '[Devices] Ignore';
}

/** This device can be reached by push messages. */
export class IndividuDeviceRegisterPushRequest {
  static readonly type = '[Devices] Register Push Request';
}

export class IndividuDeviceRegisterPushSuccess {
  static readonly type = '[Devices] Register Push Success';
  constructor(readonly payload: true) {}
}
