import { Directive, inject, input } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { Session } from '../../core/security/session';
import { getSsoClickTagInfo } from '../../core/utils/tag-categories';

/** Leads to a page of the web portal, signed in: `<a appSso ssoUrl="arbitrage/accueil" from="menu">`. */
@Directive({
  selector: '[appSso]',
  host: { class: 'cursor-pointer', href: '#', '(click)': 'open($event)' },
})
export class SsoDirective {
  private readonly session = inject(Session);
  private readonly app = inject(APP_PROVIDER);

  readonly ssoUrl = input.required<string>();
  /** Chapter of the analytics click: where the link stands. */
  readonly from = input('');

  protected open(event: Event): void {
    event.preventDefault();
    this.session.openPortal(this.ssoUrl());
    this.app.tag.click({ ...getSsoClickTagInfo(this.ssoUrl()), chapter1: this.from() });
  }
}
