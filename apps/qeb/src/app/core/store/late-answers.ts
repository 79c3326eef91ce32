import { inject, Injector, runInInjectionContext } from '@angular/core';
import type { StateContext } from '@ngxs/store';
import { catchError, EMPTY, from, mergeMap, type Observable, of } from 'rxjs';
import { SnackBarLoader } from '../app/snack-bar.loader';
import { log } from '../utils/log';

export type Handler<Model, Action = object> = (
  ctx: StateContext<Model>,
  action: Action,
) => Observable<unknown> | void;
/** The handlers that a lazy file exports, by action class. */
export type Handlers<Model> = ReadonlyMap<unknown, Handler<Model>>;
type ActionClass<Action> = { type: string } & (new (...args: never[]) => Action);

/**
 * Lets a slice of the first load answer some actions by files that load with the first of them.
 *
 *     private readonly later = lateAnswers<AuthModel>();
 *
 *     @Action([GetTempToken, GetFerunToken])
 *     handOff(ctx: Context, action: object) {
 *       return this.later(ctx, action, () => import('./hand-offs'));
 *     }
 *
 *     // hand-offs.ts: each function runs in an injection context
 *     export const handlers: Handlers<AuthModel> = new Map([on(GetTempToken, getTempToken), …]);
 */
export function lateAnswers<Model>() {
  const injector = inject(Injector);
  const snackBar = inject(SnackBarLoader);
  return (
    ctx: StateContext<Model>,
    action: object,
    load: () => Promise<{ handlers: Handlers<Model> }>,
  ): Observable<unknown> =>
    from(load()).pipe(
      catchError((error: unknown) => {
        log.error('Part of the application did not load', error);
        snackBar.show({ message: 'ui.page.error.generic_error', opts: { duration: 10_000 } });
        return EMPTY;
      }),
      mergeMap(({ handlers }) =>
        runInInjectionContext(
          injector,
          () => handlers.get(action.constructor)?.(ctx, action) ?? of(undefined),
        ),
      ),
    );
}

/** Says which function answers an action. The function runs in an injection context. */
export const on = <Model, Action>(action: ActionClass<Action>, handler: Handler<Model, Action>) =>
  [action as ActionClass<unknown>, handler as Handler<Model>] as const;
