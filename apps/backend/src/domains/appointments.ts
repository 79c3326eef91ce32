import type { Routes } from '../routes';

/** Call-backs by an adviser. */
export function appointments(_routes: Routes): void {}
