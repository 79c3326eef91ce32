/*
 * Brings together the configuration, error handling and HTTP modules, and binds `APP_PROVIDER` to
 * its implementation.
 */
import { inject, NgModule } from '@angular/core';
import { AppProviderImpl } from './app/app-provider.impl';
import { APP_PROVIDER } from './app/app.provider';
import { ConfigModule } from './config/config.module';
import { ErrorHandlerModule } from './error-handler/error-handler.module';
import { HttpUtilsModule } from './http/http-utils.module';

/** What the whole application has once. */
@NgModule({
  imports: [ConfigModule, ErrorHandlerModule, HttpUtilsModule],
  providers: [{ provide: APP_PROVIDER, useClass: AppProviderImpl }],
})
export class CoreModule {
  constructor() {
    // `skipSelf` looks from the parent injector up, since here the module itself is still being
    // built; `optional` yields null on the first load instead of failing.
    if (inject(CoreModule, { optional: true, skipSelf: true })) {
      throw new Error('CoreModule is already loaded. Import it in the AppModule only');
    }
  }
}
