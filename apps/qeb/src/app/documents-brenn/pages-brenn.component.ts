/*
 * Shows one content block, chosen by the name in the address, under a title bar that leads back to
 * the list of documents. The name is checked and prefixed before the block sees it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { SubnavComponent } from '../shared/subnav/subnav.component';
import { ContentBlockComponent } from '../shared/ui/content-block/content-block.component';

/** One of the company's documents. */
@Component({
  selector: 'app-pages-brenn',
  imports: [ContentBlockComponent, SubnavComponent],
  template: `
    <main class="page view column stack">
      <app-subnav [navInfo]="{ text: { key: 'ui.page.brenn.titre_menu' }, backLink: 'documents-brenn' }" />
      <app-content-block class="card" [name]="content()" [values]="values" />
    </main>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PagesBrennComponent {
  private readonly config = inject(CONFIG_PROVIDER);

  /** From the address, which anybody can write: it must not name another content than the company's. */
  readonly name = input.required<string>();

  /**
   * "guide-2" becomes "brenn_guide-2". The pattern covers the whole name and allows ASCII letters,
   * digits, "_" and "-": "a/b" or a name with an accent gives null, and so no content name.
   */
  protected readonly content = computed(() => (/^[\w-]+$/.test(this.name()) ? `brenn_${this.name()}` : null));
  protected readonly values = { qebBaseUrl: this.config.qebBaseUrl, idTc: this.config.idTc };
}
