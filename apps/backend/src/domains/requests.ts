import type { Routes } from '../routes';

/** Service requests, annuities and call-backs. */
export function requests(_routes: Routes): void {}
