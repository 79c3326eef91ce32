/*
 * Adds a query parameter to requests for a few addresses while the configuration has the captcha
 * switched off. The switch is read from the store at each request, so a change counts from the
 * next one on.
 */
import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Observable } from 'rxjs';
import { ConfigState } from '../config/config.state';

const PROTECTED = [
  'virtualKeyboard',
  'public/loginPerdu',
  'passwordPerdu',
  'resetPassword',
  'renouvellementMotDePasse',
  'changerMotDePasse',
];

/** Tells the back end that no captcha was shown. It obeys only where its own settings allow it. */
@Injectable()
export class DisableCaptchaInterceptor implements HttpInterceptor {
  private readonly store = inject(Store);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    // Strictly false: as long as the switch is undefined, requests leave unchanged.
    const disabled = this.store.selectSnapshot(ConfigState.enableCaptchaFromClient) === false;
    return next.handle(
      disabled && PROTECTED.some(part => request.url.includes(part))
        ? request.clone({ params: request.params.append('disableCaptcha', 'true') })
        : request,
    );
  }
}
