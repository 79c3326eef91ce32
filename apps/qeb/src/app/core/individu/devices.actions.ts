import type { Device } from '@zuv/models';

/** Changes the record of a trusted device: its identifier and what changes. */
export class IndividuDeviceUpdateRequest {
  static readonly type = '[Devices] Update Request';
  constructor(readonly payload: Pick<Device, 'id'> & Partial<Device>) {}
}
