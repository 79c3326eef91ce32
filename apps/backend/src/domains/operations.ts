import type { Routes } from '../routes';

/** Operations of the saver, his forms to answer and what he may cancel. */
export function operations(_routes: Routes): void {}
