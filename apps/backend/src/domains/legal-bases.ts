import type { Routes } from '../routes';

/** Legal bases with their proofs, and lists of values. */
export function legalBases(_routes: Routes): void {}
