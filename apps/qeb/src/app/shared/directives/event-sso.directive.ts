import { Directive, inject } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';

/** Around HTML from outside: its single sign-on links hand the saver over to the web portal. */
@Directive({ selector: '[appEventSSO]', host: { '(click)': 'app.doSso($event)' } })
export class EventSSODirective {
  protected readonly app = inject(APP_PROVIDER);
}
