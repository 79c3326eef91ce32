/*
 * Draws a header with an icon and a translated heading, then whatever the parent projects. The
 * host is a column, and the automatic margin pushes the last child to the foot unless it is a
 * paragraph. `::ng-deep` is needed because projected elements carry the style scope of the
 * parent's template, not this one's.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SharedModule } from '../../shared/shared.module';

/** The card of one way to reach an adviser; its last child stands at its foot. */
@Component({
  selector: 'app-channel',
  imports: [SharedModule],
  template: `
    <header>
      <span class="mark"><app-icon [name]="icon()" /></span>
      <h3><trad [key]="heading()" /></h3>
    </header>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: flex-start;
      gap: var(--qeb-3);
    }
    :host ::ng-deep > :last-child:not(p) {
      margin-top: auto;
    }
    header {
      display: flex;
      align-items: center;
      gap: var(--qeb-3);
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChannelComponent {
  readonly icon = input.required<string>();
  /**
   * A translation key, not the text itself.
   */
  readonly heading = input.required<string>();
}
