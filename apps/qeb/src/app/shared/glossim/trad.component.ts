import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input } from '@angular/core';
import { GLOSSIM_PROVIDER, type Interpolation } from '@zuv/comp';
import { GlossimDebug } from './glossim-debug';

/**
 * Shows the text of a key.
 *
 *     <trad key="connexion#connexion.id" />
 *     <trad key="ui.label.x_mois" [interpolation]="{ mois: 6 }" />
 */
@Component({
  selector: 'trad',
  template: `
    @if (debug.display()) {
      <span
        [class]="'i18n_debug ' + klass"
        [class.key_error]="_value() === onlyKey()"
        [innerHTML]="_value()"
        (contextmenu)="open($event)"
      ></span>
    } @else if (hasMarkup()) {
      <span [innerHTML]="_value()"></span>
    } @else {
      <span>{{ _value() }}</span>
    }
  `,
  styles: `
    .i18n_debug {
      outline: 1px dashed var(--qeb-info);
    }

    .key_error {
      outline: 2px solid var(--qeb-danger);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradComponent {
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly debug = inject(GlossimDebug);

  readonly key = input.required<string>();
  readonly interpolation = input<Interpolation>();

  protected readonly _value = computed(() => {
    this.debug.lng(); // a text on display follows the language
    return this.glossim.translateHtml(this.key(), this.interpolation());
  });
  /** Whether the text holds markup. Most don't, and `innerHTML` costs a hundred times more than plain text. */
  protected readonly hasMarkup = computed(() => /[<&]/.test(this._value()));
  protected readonly onlyKey = computed(() => this.glossim.splitKey(this.key()).key);

  /** The element's own classes, for its frame. */
  protected get klass(): string {
    return this.host.nativeElement.className;
  }

  protected open(event: MouseEvent): void {
    event.preventDefault(); // the browser's own menu would cover the dialog
    const key = this.glossim.splitKey(this.key());
    const template = this.glossim.loadKey(key.namespace, key.key);
    this.debug.asked.next({ ...key, template, interpolation: this.interpolation() });
  }
}
