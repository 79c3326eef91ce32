/*
 * Defines two request and success pairs for the same list of employments; they differ in when the
 * back end is asked.
 */
import type { Salarie } from '@zuv/models';

/** Loads the saver's employments where none are held yet; with `reload` always. */
export class SalarieContributionRequest {
  static readonly type = '[Salarie] Salarie contribution request';
  constructor(readonly reload = false) {}
}

export class SalarieContributionSuccess {
  static readonly type = '[Salarie] Salarie contribution success';
  constructor(readonly payload: { salarieDto: Salarie[] }) {}
}

/**
 * Has no `reload` flag: its handler asks the back end each time, whatever is held.
 */
export class SalarieRequest {
  static readonly type = '[Salarie] Salarie  request';
}

export class SalarieSuccess {
  static readonly type = '[Salarie] Salarie  success';
  constructor(readonly payload: { salarieDto: Salarie[] }) {}
}
