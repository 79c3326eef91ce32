import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Action, createSelector, State, type StateContext } from '@ngxs/store';
import { GlobalReinit } from '../app/app.action';
import { ErrorConfigEnum } from './error-codes';
import { AddZuvError, ClearZuvError, type ZuvError } from './zuv-error';

/** The failures that nobody has cleared yet, one record a name: a later one takes the place of an earlier. */
export type ErrorModel = Record<string, ZuvError>;

@State<ErrorModel>({ name: 'ErrorState', defaults: {} })
@Injectable()
export class ErrorState {
  static getErrorByObject({ name }: { name: string }): (state: ErrorModel) => ZuvError | undefined {
    return createSelector([ErrorState], (errors: ErrorModel) => errors[name]);
  }

  @Action(AddZuvError)
  add(ctx: StateContext<ErrorModel>, { payload }: AddZuvError): void {
    ctx.patchState({ [payload.name]: { ...payload, error: plain(payload.error) } });
  }

  @Action(ClearZuvError)
  clear(ctx: StateContext<ErrorModel>, { payload }: ClearZuvError): void {
    const { [payload.name]: _cleared, ...others } = ctx.getState();
    ctx.setState(others);
  }

  /** Without a configuration nothing works, whoever signs in next. */
  @Action(GlobalReinit)
  reinit(ctx: StateContext<ErrorModel>): void {
    const config = ctx.getState()[ErrorConfigEnum.CONFIG_ERROR];
    ctx.setState(config ? { [ErrorConfigEnum.CONFIG_ERROR]: config } : {});
  }
}

/** What listeners read of a failure; the slice would freeze the answer itself, headers included. */
function plain(failure: unknown): unknown {
  if (failure instanceof HttpErrorResponse) {
    const { status, message, error } = failure;
    return { status, message, error: error as unknown };
  }
  return failure instanceof Error ? { message: failure.message } : failure;
}
