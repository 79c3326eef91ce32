import type { Interpolation } from '@zuv/comp';

/** A translation key or a finished text; with its values, where it has places for some. */
export type Message = string | { key: string; interpolation?: Interpolation };
