import type { Routes } from '../routes';

/** Companies, matching, organisation parameters. */
export function companies(_routes: Routes): void {}
