/*
 * Shows one of two content blocks, chosen by the filter: "ezq" takes "contact-jyx", any other
 * value "contact".
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ContentBlockComponent } from '../../shared/ui/content-block/content-block.component';
import type { FilterTcc } from '../help.model';

/** Whom to ask when an article was not enough. */
@Component({
  selector: 'app-contact-informations',
  imports: [ContentBlockComponent],
  template: `
    <app-content-block class="card small" [name]="filterTcc() === 'ezq' ? 'contact-jyx' : 'contact'" />
  `,
  styles: ':host ::ng-deep .prose h2 { font: var(--mat-sys-title-small); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactInformationsComponent {
  /**
   * A parent that binds nothing gets the block "contact".
   */
  readonly filterTcc = input<FilterTcc>('zuv');
}
