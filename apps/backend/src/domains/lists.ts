import type { Routes } from '../routes';

/** Lists of values that screens offer. */
export function lists(_routes: Routes): void {}
