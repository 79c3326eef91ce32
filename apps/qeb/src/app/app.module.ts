/*
 * Assembles the root injector and starts the application by hand. It joins the core, back-end,
 * translation and routing modules, registers the store with the slices needed from the start, and
 * adds a report of unhandled actions in development only. The push dialogs and the stored language
 * are provided as functions, so that their work waits until somebody calls them. No component is
 * listed for bootstrapping, which is why Angular calls `ngDoBootstrap` instead.
 */
import { HTTP_INTERCEPTORS } from '@angular/common/http';
import { type ApplicationRef, type DoBootstrap, inject, Injector, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideStore, withNgxsPlugin } from '@ngxs/store';
import { GLOSSIM_STORED_LANGUAGE, GlossimModule, GlossimState } from '@zuv/comp';
import { FrontServicesModule } from '@zuv/services';
import { environment } from '../environments/environment';
import { AppRoutingModule } from './app-routing.module';
import { AppComponent } from './app.component';
import { AppState } from './core/app/app.state';
import { BackEndConfig } from './core/app/back-end.config';
import { MyGlossimFactory } from './core/app/my-glossim-factory';
import { sessionCopy } from './core/app/session-copy.plugin';
import { VersionState } from './core/app/version.state';
import { TagState } from './core/atinternet';
import { ConfigState } from './core/config/config.state';
import { CoreModule } from './core/core.module';
import { PREFERENCES } from './core/device';
import { ErrorState } from './core/error-handler/error.state';
import { OnboardingState } from './core/onboarding/onboarding.state';
import { PushState } from './core/push/push.state';
import { PushProviderImpl } from './core/push/push-provider.impl';
import { PUSH_DIALOGS } from './core/push/push-dialogs';
import { PUSH_PROVIDER } from './core/push/push.provider';
import { AuthState } from './core/security/auth.state';
import { OwnerState } from './core/security/owner.state';
import { unhandledActions } from './core/store/unhandled-actions';
import { EarlyAnswersInterceptor } from './start/early-answers';

/** False in a production build, where the bundler drops the code that it guards. */
declare const ngDevMode: boolean;

/** The wiring of the whole application. It declares nothing: components bring what they use. */
@NgModule({
  imports: [
    BrowserModule,
    CoreModule,
    FrontServicesModule.forRoot(BackEndConfig),
    GlossimModule.forRoot(MyGlossimFactory),
    AppRoutingModule,
  ],
  providers: [
    { provide: HTTP_INTERCEPTORS, useClass: EarlyAnswersInterceptor, multi: true },
    { provide: PUSH_PROVIDER, useClass: PushProviderImpl },
    {
      provide: PUSH_DIALOGS,
      // The token holds a function, and the dialogs are imported when it is called, which keeps
      // them out of the first bundle. The injector is captured here because `inject` would fail
      // inside the later callback. It also creates the implementation, so that this class can
      // inject its own dependencies.
      useFactory: () => {
        const injector = inject(Injector);
        return () =>
          import('./shared/securisation/push-dialogs/push-dialogs').then(m =>
            injector.get(m.PushDialogsImpl),
          );
      },
    },
    {
      provide: GLOSSIM_STORED_LANGUAGE,
      // The provider is captured now, but the language is read at each call, so a value saved in
      // the meantime is seen.
      useFactory: () => {
        const preferences = inject(PREFERENCES);
        return () => preferences.get('langue');
      },
    },
    ngDevMode ? unhandledActions : [],
    provideStore(
      [
        AppState,
        AuthState,
        ConfigState,
        ErrorState,
        GlossimState,
        OnboardingState,
        OwnerState,
        PushState,
        TagState,
        VersionState,
      ],
      { developmentMode: !environment.production, compatibility: { strictContentSecurityPolicy: true } },
      // Never a slice that holds bank accounts, codes or passwords. One that is a saver's ends with `SaverReplaced` too.
      withNgxsPlugin(
        sessionCopy(['GlossimState', 'OnboardingState', 'OwnerState', 'PaiementCbState', 'PopinState']),
      ),
    ),
  ],
})
export class AppModule implements DoBootstrap {
  /**
   * The callback runs in a later task, so the root component, whose constructor begins the
   * start-up, does not exist yet when this method returns.
   */
  ngDoBootstrap(app: ApplicationRef): void {
    // Yields to the browser, so that input is handled between the start-up steps.
    setTimeout(() => app.bootstrap(AppComponent));
  }
}
