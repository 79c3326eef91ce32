import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { environment } from '../../../environments/environment';

/** An icon in the colour of the text around it; it says nothing to a screen reader. `class="i-s"` makes it small. */
@Component({
  selector: 'app-icon',
  template: '',
  host: { class: 'i', 'aria-hidden': 'true', '[attr.data-icon]': 'name()', '[style.--icon]': 'source()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconComponent {
  /** File name in the icon folder, without ".svg". */
  readonly name = input.required<string>();

  /** Not loaded for the icons of the first screen: the page itself holds them, see tools/finish-page.mjs. */
  protected readonly source = computed(() => `url(${environment.path.icon}${this.name()}.svg)`);
}
