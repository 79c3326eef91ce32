import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { environment } from '../../../environments/environment';

/** An icon in the colour of the text around it; it says nothing to a screen reader. `class="i-s"` makes it small. */
@Component({
  selector: 'app-icon',
  template: '',
  host: { class: 'i', 'aria-hidden': 'true', '[style.--icon]': 'source()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconComponent {
  /** File name in the icon folder, without ".svg". */
  readonly name = input.required<string>();

  /** The page itself holds the icons of the first screen, see tools/finish-page.mjs. */
  protected readonly source = computed(
    () => `var(--icon-${this.name()}, url(${environment.path.icon}${this.name()}.svg))`,
  );
}
