import type { Configuration } from '@zuv/models';

export enum ConfigType {
  REQUEST = '[Config] Config Request',
  SUCCESS = '[Config] Config Success',
  ERROR = '[Config] Config Error',
  ENABLE_CAPTCHA = '[Config] Enable Captcha',
  DEVICE_INFO_REQUEST = '[Config] Config DeviceInfo Request',
}

export class ConfigRequest {
  static readonly type = ConfigType.REQUEST;
  constructor(readonly clearCache = false) {}
}

export class ConfigSuccess {
  static readonly type = ConfigType.SUCCESS;
  constructor(readonly payload: { config: Configuration }) {}
}

export class ConfigError {
  static readonly type = ConfigType.ERROR;
  constructor(readonly payload: { error: unknown }) {}
}

/** False switches the captcha off for this window. */
export class EnableCaptcha {
  static readonly type = ConfigType.ENABLE_CAPTCHA;
  constructor(readonly payload: boolean) {}
}

export class ConfigDeviceInfoRequest {
  static readonly type = ConfigType.DEVICE_INFO_REQUEST;
}
