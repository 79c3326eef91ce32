import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injectable,
  input,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { GLOSSIM_PROVIDER, GlossimState, type Interpolation } from '@zuv/comp';
import { Store } from '@ngxs/store';

/** What every text on the page reads of the slice, selected once for all of them. */
@Injectable({ providedIn: 'root' })
class GlossimSignals {
  private readonly store = inject(Store);
  readonly display = toSignal(this.store.select(GlossimState.display));
  readonly lng = toSignal(this.store.select(GlossimState.activeLng));
}

/**
 * Shows the text of a key.
 *
 *     <trad key="connexion#connexion.id" />
 *     <trad key="ui.label.x_mois" [interpolation]="{ mois: 6 }" />
 */
@Component({
  selector: 'trad',
  template: `
    @if (debug()) {
      <span
        [class]="'i18n_debug ' + klass"
        [class.key_error]="_value() === onlyKey()"
        [innerHTML]="_value()"
      ></span>
    } @else {
      <span [innerHTML]="_value()"></span>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradComponent {
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly slice = inject(GlossimSignals);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  readonly key = input.required<string>();
  readonly interpolation = input<Interpolation>();

  protected readonly debug = this.slice.display;

  protected readonly _value = computed(() => {
    this.slice.lng(); // a text on display follows the language
    return this.glossim.translateHtml(this.key(), this.interpolation());
  });
  protected readonly onlyKey = computed(() => this.glossim.splitKey(this.key()).key);

  /** The element's own classes, for its frame. */
  protected get klass(): string {
    return this.host.nativeElement.className;
  }
}
