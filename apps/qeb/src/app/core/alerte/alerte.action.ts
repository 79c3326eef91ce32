import type { Alerte, Categorie } from '@zuv/models';
import type { AlerteFondsVoulue } from './alerte.model';

// Alerts of the screen in use

/** Loads the alerts of a screen in place of those of the screen before. */
export class AlerteRequest {
  static readonly type = '[Alerte] Alerte Request';
  constructor(
    readonly payload: { lang: string; categories?: readonly Categorie[]; codes?: readonly string[] },
  ) {}
}

/** The same for a screen that knows its alerts by their codes alone. */
export class AlerteByCodesRequest {
  static readonly type = '[Alerte] Alerte By Codes Request';
  constructor(readonly payload: { lang: string; codes: readonly string[] }) {}
}

export class AlerteSuccess {
  static readonly type = '[Alerte] Alerte Success';
  constructor(readonly alertes: { alertes: Alerte[] }) {}
}

/** Recorded as `ErrorAlerteEnum.ALERTE_ERROR` until the next load. */
export class AlerteError {
  static readonly type = '[Alerte] Alerte Error';
  constructor(readonly payload: unknown) {}
}

export class EteindreAlerteRequest {
  static readonly type = '[Alerte] Eteindre Alerte Request';
}

export class EteindreAlerteSuccess {
  static readonly type = '[Alerte] Eteindre Alerte Success';
}

/** The saver has closed the pop-in of the home page: no other one opens before his next sign-in. */
export class AcquittePopin {
  static readonly type = '[Alerte] Acquitte Popin';
  /** Identifiers of the alerts that he has seen. */
  constructor(readonly ids: readonly string[]) {}
}

/** Something that changes the alerts has begun, such as an upload: they load once it has ended. */
export class BlockAlertes {
  static readonly type = '[Alerte] Block Alertes';
  constructor(readonly event: string) {}
}

export class UnblockAlertes {
  static readonly type = '[Alerte] Unblock Alertes';
  constructor(readonly event: string) {}
}

// Alerts on the value of a fund

/** Loads the saver's alerts on one fund. */
export class GetAlertesFondRequest {
  static readonly type = '[Alerte] Get Alertes Fond Request';
  constructor(readonly payload: { idFonds: string; statut: string }) {}
}

export class GetAlertesFondSuccess {
  static readonly type = '[Alerte] Get Alertes Fond Success';
}

/** Sets alerts on one fund; each takes the place of the one of its kind. */
export class PostAlertesFondRequest {
  static readonly type = '[Alerte] Post Alertes Fond Request';
  constructor(readonly payload: readonly AlerteFondsVoulue[]) {}
}

export class PostAlertesFondSuccess {
  static readonly type = '[Alerte] Post Alertes Fond Success';
}

/** Deletes all alerts on the fund that was loaded last. */
export class DeleteAlertesFondRequest {
  static readonly type = '[Alerte] Delete Alertes Fond Request';
}

export class DeleteAlertesFondSuccess {
  static readonly type = '[Alerte] Delete Alertes Fond Success';
}
