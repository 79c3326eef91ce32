/*
 * Shows the content block "brenn_accueil" under a title bar whose back link leads to the help. The
 * block gets its values from `values`, filled once from the configuration when the component is
 * created.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { EventSSODirective } from '../shared/directives/event-sso.directive';
import { SubnavComponent } from '../shared/subnav/subnav.component';
import { ContentBlockComponent } from '../shared/ui/content-block/content-block.component';

/** The home of the company's documents. Its links to the web portal open it signed in. */
@Component({
  selector: 'app-documents-brenn',
  imports: [ContentBlockComponent, EventSSODirective, SubnavComponent],
  template: `
    <main class="page view column stack">
      <app-subnav [navInfo]="{ text: { key: 'ui.page.brenn.titre_menu' }, backLink: 'help' }" />
      <app-content-block appEventSSO class="card" name="brenn_accueil" [values]="values" />
    </main>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentsBrennComponent {
  /**
   * The key is the name under which the block receives the address, so it must stay in step with
   * the content.
   */
  protected readonly values = { qebBaseUrl: inject(CONFIG_PROVIDER).qebBaseUrl };
}
