import { inject, Injector, runInInjectionContext } from '@angular/core';
import { getActionTypeFromInstance, type StateContext } from '@ngxs/store';
import { from, mergeMap, type Observable, of, tap } from 'rxjs';
import { LateFiles } from '../app/late-files';

export type Handler<Model, Action = object> = (
  ctx: StateContext<Model>,
  action: Action,
) => Observable<unknown> | void;
/** The handlers that a lazy file exports, by action class. */
export type Handlers<Model> = ReadonlyMap<unknown, Handler<Model>>;
type ActionClass<Action> = { type: string } & (new (...args: never[]) => Action);

/**
 * Lets a slice of the first load answer some actions by files that load with the first of them. An action whose file
 * doesn't come fails.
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
  const lateFiles = inject(LateFiles);
  return (
    ctx: StateContext<Model>,
    action: object,
    load: () => Promise<{ handlers: Handlers<Model> }>,
  ): Observable<unknown> =>
    from(load()).pipe(
      tap({ error: error => void lateFiles.tellMissing(error) }),
      mergeMap(({ handlers }) => {
        const handler = handlers.get(action.constructor);
        if (!handler) throw new Error(`Its late file doesn't answer ${getActionTypeFromInstance(action)}`);
        return runInInjectionContext(injector, () => handler(ctx, action)) ?? of(undefined);
      }),
    );
}

/** Says which function answers an action. The function runs in an injection context. */
export const on = <Model, Action>(action: ActionClass<Action>, handler: Handler<Model, Action>) =>
  [action as ActionClass<unknown>, handler as Handler<Model>] as const;
