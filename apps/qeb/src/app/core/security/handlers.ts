import type { StateContext } from '@ngxs/store';
import type { Observable } from 'rxjs';
import type { AuthModel } from './auth.model';

export type AuthContext = StateContext<AuthModel>;
export type Handler<Action = object> = (ctx: AuthContext, action: Action) => Observable<unknown> | void;
type ActionClass<Action> = new (...args: never[]) => Action;

/** What a file of the session's slice answers. */
export type Handlers = ReadonlyMap<unknown, Handler>;

/** Says which function answers an action. It runs in an injection context. */
export const on = <Action>(action: ActionClass<Action>, handler: Handler<Action>) =>
  [action, handler as Handler] as const;
