import type { Routes } from '../routes';

/** Help sheets and the knowledge base. */
export function help(_routes: Routes): void {}
