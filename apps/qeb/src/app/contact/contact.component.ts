/*
 * Shows the contact page: a navigation bar and, once the configuration is there, a card whose
 * content block depends on `tcc`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Tcc } from '@zuv/models';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { SubnavComponent } from '../shared/subnav/subnav.component';
import { ContentBlockComponent } from '../shared/ui/content-block/content-block.component';

@Component({
  selector: 'app-contact-page',
  imports: [ContentBlockComponent, SubnavComponent],
  template: `
    <main class="page view column stack">
      <app-subnav [navInfo]="{ text: { key: 'ui.page.pagetitle.contact' } }" />
      @if (config(); as config) {
        <app-content-block class="card" [name]="config.tcc === jyx ? 'contact-jyx' : 'contact'" />
      }
    </main>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactComponent {
  /**
   * Undefined until the first value arrives, which keeps the card out of the page; the
   * subscription ends with the component.
   */
  protected readonly config = toSignal(inject(CONFIG_PROVIDER).getConfig());
  /**
   * Templates reach members of the class, not imported enums.
   */
  protected readonly jyx = Tcc.JYX;
}
