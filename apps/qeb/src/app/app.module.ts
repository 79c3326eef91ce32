import { type ApplicationRef, type DoBootstrap, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { withNgxsFormPlugin } from '@ngxs/form-plugin';
import { provideStore } from '@ngxs/store';
import { environment } from '../environments/environment';
import { AppRoutingModule } from './app-routing.module';
import { AppComponent } from './app.component';
import { ErrorHandlerModule } from './core/error-handler/error-handler.module';
import { ErrorState } from './core/error-handler/error.state';

/** The wiring of the whole application. It declares nothing: components bring what they use. */
@NgModule({
  imports: [BrowserModule, ErrorHandlerModule, AppRoutingModule],
  providers: [
    provideStore(
      [ErrorState],
      { developmentMode: !environment.production, compatibility: { strictContentSecurityPolicy: true } },
      withNgxsFormPlugin(),
    ),
  ],
})
export class AppModule implements DoBootstrap {
  ngDoBootstrap(app: ApplicationRef): void {
    app.bootstrap(AppComponent);
  }
}
