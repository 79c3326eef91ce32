/** Kind of a failure. The values are sent and compared as they stand. */
export enum ZuvErrorType {
  TECHNIQUE = 'Technique',
  FONCTIONNELLE = 'Fonctionnelle',
}

/** A failure that screens can react to: they look it up by its name. */
export interface ZuvError {
  /** The application can't be used at all: true for a failed configuration only. */
  blocking: boolean;
  name: string;
  type: ZuvErrorType;
  /** HTTP status of the failed answer. */
  status?: number;
  message?: string;
  /** The failure itself, for listeners that look deeper. */
  error?: unknown;
  /** Error body of a refused keypad sign-in, which continues a secured challenge. */
  body?: unknown;
}

export class AddZuvError {
  static readonly type = '[Error] Generate error';
  constructor(readonly payload: ZuvError) {}
}

export class ClearZuvError {
  static readonly type = '[Error] Clear Error';
  constructor(readonly payload: { name: string }) {}
}

/**
 * The record of a caught failure. What only some listeners read is added by its raiser:
 *
 *     catchError(e => ctx.dispatch(new AddZuvError({ ...toZuvError(ErrorX.Y, e), message: e.error.message })))
 */
export function toZuvError(name: string, failure: unknown, type = ZuvErrorType.TECHNIQUE): ZuvError {
  const status = (failure as { status?: unknown } | null | undefined)?.status;
  return { blocking: false, name, type, ...(typeof status === 'number' && { status }) };
}
