import type { Routes } from '../routes';

/** Header of the secure mailbox, and news. */
export function mailbox(_routes: Routes): void {}
