import { PATHS } from '@zuv/models';
import type { Routes } from '../routes';
import { askConfirmation } from '../second-factor';

export function saver(routes: Routes): void {
  routes.post(PATHS.confirmOperation, askConfirmation);
}
