import { Directive, ElementRef, inject, input } from '@angular/core';
import { DefaultValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

/** What a typed or pasted text means. Reading the outcome once more changes nothing. */
type Reading = (typed: string) => string;

/** Nobody means a tab, or a blank at an end. */
const plain: Reading = typed => typed.replace(/\s/g, ' ').trim();

/**
 * A text field whose control holds what is meant from the first key on, while the field keeps the text as it was typed
 * until the saver leaves it: a telephone's keyboard composes words, and doubles what is written into them.
 *
 *     <input formControlName="nom" appReadAs="capitals" />
 */
@Directive({
  selector: 'input[appReadAs]',
  host: {
    '(blur)': 'writeValue(read(field.value))',
    '[style.text-transform]': 'appReadAs() === "capitals" ? "uppercase" : null',
  },
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: ReadAsDirective, multi: true }],
})
export class ReadAsDirective extends DefaultValueAccessor {
  protected readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  readonly appReadAs = input.required<'plain' | 'capitals' | Reading>();

  override registerOnChange(changed: (text: string) => object): void {
    super.registerOnChange((typed: string) => changed(this.read(typed)));
  }

  protected read(typed: string): string {
    const reading = this.appReadAs();
    if (typeof reading === 'function') return reading(typed);
    return reading === 'capitals' ? plain(typed).toUpperCase() : plain(typed);
  }
}
