import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A card with a picture, a title and what stands between its tags. */
@Component({
  selector: 'ui-card-with-icon',
  template: `
    <h3>
      <i class="i" aria-hidden="true" [style.--icon]="'url(' + icon() + ')'"></i>
      {{ title() }}
    </h3>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: flex-start;
      gap: 16px;
    }
    h3 {
      display: flex;
      gap: 12px;
    }
    .i {
      color: var(--qeb-accent-ink);
    }
  `,
  // A `title` written as plain text would stay on the element as a tooltip.
  host: { class: 'card', '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardWithIconComponent {
  readonly title = input.required<string>();
  /** Address of the picture. */
  readonly icon = input.required<string>();
}
