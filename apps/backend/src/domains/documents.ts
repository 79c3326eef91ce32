import type { Routes } from '../routes';

/** Documents made for the saver: exports, certificates, contracts. */
export function documents(_routes: Routes): void {}
