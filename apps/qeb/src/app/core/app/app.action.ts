/** Empties every slice that holds a saver's data. */
export class GlobalReinit {
  static readonly type = '[App] Global Reinitialisation Action';
}

/** Somebody else uses this window after a saver who hasn't signed out: what was kept for that saver goes. */
export class SaverReplaced {
  static readonly type = '[App] Saver Replaced';
}

export interface SnackBar {
  /** A text or a translation key. */
  message: string;
  /** Label of the bar's button; "OK" on a bar that stays. */
  action?: string;
  /** Milliseconds; 0 or none keeps the bar until it is dismissed. */
  opts?: { duration: number };
}

export class AppShowSnackBar {
  static readonly type = '[App] Show SnackBar';
  constructor(readonly payload?: SnackBar) {}
}

/** Shows or hides the loading overlay of the whole application. */
export class AppIsLoading {
  static readonly type = '[App] Is Loading';
  constructor(readonly payload: boolean) {}
}

export class AppSetBaseUrl {
  static readonly type = '[App] Set Base Url';
  constructor(readonly payload: string) {}
}

export class AppSetRedirectUrl {
  static readonly type = '[App] Set Redirect Url';
  /** `login`: of the saver who was led away from there. Without one, the address is for whoever signs in. */
  constructor(
    readonly payload: string | null,
    readonly login?: string,
  ) {}
}

export class AppSetAppToUpdate {
  static readonly type = '[App] Set App To Update';
  constructor(readonly payload: boolean) {}
}

export class AppSetHasStoredSession {
  static readonly type = '[App] Set Has Stored Session';
  constructor(readonly payload: boolean) {}
}

/** What this device can recognise its owner by: "faceid", "touchid" or "none". */
export class AppSetBiometrics {
  static readonly type = '[App] Set Biometrics';
  constructor(readonly payload: { available: boolean; kind: string | null }) {}
}

/** The saver doesn't want the biometric sign-in now. */
export class SkipTouchId {
  static readonly type = '[App] Skip Touch Id';
}

export class AppGetCheckSound {
  static readonly type = '[App] Get Check Sound';
  constructor(readonly payload: boolean) {}
}

export class SkipCgu {
  static readonly type = '[App] Skip Cgu';
  constructor(readonly payload: boolean) {}
}

export class SkipEmail {
  static readonly type = '[App] Skip Email';
  constructor(readonly payload: boolean) {}
}

export class DoneWithOnboarding {
  static readonly type = '[App] Done With Onboarding';
}

/** Exchanges the token of a password-reset short link for the address to open. */
export class GetTokenForReinitPwd {
  static readonly type = '[App] Get Token For Reinit Pwd';
  constructor(readonly payload: string) {}
}

export class GetTokenForReinitPwdSuccess {
  static readonly type = '[App] Get Token For Reinit Pwd Success';
  constructor(readonly payload: { urlRedirect: string }) {}
}

/** Offers an outside address that the browser refused to open in a new window. */
export class ExternalNavigation {
  static readonly type = '[App] External Navigation';
  constructor(readonly payload: string) {}
}
