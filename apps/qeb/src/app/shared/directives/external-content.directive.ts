import { Directive, inject, input } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';

/** Leads a link to a content page of the back end: `<a appExternalContent href="mentions_legales">`. */
@Directive({ selector: 'a[appExternalContent]', host: { '[attr.href]': 'address()' } })
export class ExternalContentDirective {
  private readonly app = inject(APP_PROVIDER);
  readonly href = input.required<string>();

  protected address(): string {
    return `${this.app.url}/public/external/${encodeURIComponent(this.href())}?locale=${this.app.activeLng}`;
  }
}
