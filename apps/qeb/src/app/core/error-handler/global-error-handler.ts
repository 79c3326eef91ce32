import { HttpErrorResponse } from '@angular/common/http';
import { type ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { Store } from '@ngxs/store';
import { AppShowSnackBar } from '../app/app.action';
import { log } from '../utils/log';

/** Tells the saver of a failed request that no screen speaks of. */
export const REQUEST_FAILED = {
  message: 'ui.page.error.generic_error',
  action: 'OK',
  opts: { duration: 10_000 },
};
export const requestFailed = () => new AppShowSnackBar(REQUEST_FAILED);

/** Last stop of what nobody caught. A failed request is told to the saver, the rest only to the console. */
@Injectable()
export class GlobalErrorHandler implements ErrorHandler {
  // The store itself needs an error handler: it is asked for when there is something to show.
  private readonly injector = inject(Injector);

  handleError(error: unknown): void {
    if (error instanceof HttpErrorResponse) this.injector.get(Store).dispatch(requestFailed());
    else log.error('Uncaught', error);
  }
}
