/** A lazy chunk, loaded with the first snack bar: the Material widget is too heavy for the first page. */
export { ToastService } from '@zuv/services';
