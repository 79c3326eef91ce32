import type { StateContext } from '@ngxs/store';
import { type Observable, tap } from 'rxjs';

/** Keeps a slice's `pending` true until a request has ended, well or not. A request that is replaced leaves it to the next. */
export function whilePending<Model extends { pending: boolean }, T>(
  ctx: StateContext<Model>,
  request: Observable<T>,
): Observable<T> {
  const set = (pending: boolean) => ctx.setState({ ...ctx.getState(), pending });
  set(true);
  // Not `finalize`: what a handler writes after its end is lost.
  return request.pipe(tap({ error: () => set(false), complete: () => set(false) }));
}
