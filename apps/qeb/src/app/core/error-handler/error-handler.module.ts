/*
 * Sends uncaught errors, including those the browser reports outside Angular, to
 * GlobalErrorHandler, and binds ERROR_PROVIDER to the implementation that keeps its records in the
 * store.
 */
import { ErrorHandler, NgModule, provideBrowserGlobalErrorListeners } from '@angular/core';
import { ErrorProviderImpl } from './error-provider.impl';
import { ERROR_PROVIDER } from './error.provider';
import { GlobalErrorHandler } from './global-error-handler';

@NgModule({
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useClass: GlobalErrorHandler },
    { provide: ERROR_PROVIDER, useClass: ErrorProviderImpl },
  ],
})
export class ErrorHandlerModule {}
