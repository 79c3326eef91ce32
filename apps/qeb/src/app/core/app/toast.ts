/** Loaded with the first snack bar: the widget behind it is heavier than the sign-in page. */
export { ToastService } from '@zuv/services';
