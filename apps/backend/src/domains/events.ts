import type { Routes } from '../routes';

/** What happened on the saver’s account. */
export function events(_routes: Routes): void {}
