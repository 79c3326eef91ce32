import type { Routes } from '../routes';

/** Plans and funds. */
export function plans(_routes: Routes): void {}
