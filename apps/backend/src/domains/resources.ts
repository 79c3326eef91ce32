import type { Routes } from '../routes';

/** Pictures and documents that everybody may see: logos, pictures of alerts, sheets of funds. */
export function resources(_routes: Routes): void {}
