import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IconOutlines } from './icon-outlines';

/** An icon in the colour of the text around it; it says nothing to a screen reader. `class="i-s"` makes it small. */
@Component({
  selector: 'app-icon',
  // Inline SVG: as an image, each icon would cost a request and 10 ms on a phone.
  template: '<svg viewBox="0 -960 960 960"><path [attr.d]="outline()" /></svg>',
  host: { class: 'i', 'aria-hidden': 'true', '[attr.data-icon]': 'name()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconComponent {
  private readonly outlines = inject(IconOutlines);

  /** As in `icons.json`. */
  readonly name = input.required<string>();

  protected readonly outline = computed(() => this.outlines.of(this.name()));
}
