import type { Observable } from 'rxjs';
import type { IndividuContext } from '../individu.model';

type Handler<Action> = (ctx: IndividuContext, action: Action) => Observable<unknown> | void;
type ActionClass<Action> = { type: string } & (new (...args: never[]) => Action);

/** Says which function answers an action. It runs in an injection context. */
export const on = <Action>(action: ActionClass<Action>, handler: Handler<Action>) =>
  [action, handler as Handler<object>] as const;
