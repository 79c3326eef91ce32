import type { Routes } from '../routes';

/** Alerts. */
export function alerts(_routes: Routes): void {}
