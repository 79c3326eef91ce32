import { Directive, inject } from '@angular/core';
import { NgControl } from '@angular/forms';
import { APP_PROVIDER } from '../../core/app/app.provider';

/**
 * Shows what is typed as an amount in euros. The control keeps the text as it was typed.
 *
 * @deprecated Take the amount field of shared/forms, which also reads and checks the amount.
 */
@Directive({
  selector: '[appCurrencyFormat][formControlName]',
  host: { '(input)': 'show($any($event.target))' },
})
export class PhoneMaskDirective {
  private readonly app = inject(APP_PROVIDER);
  private readonly control = inject(NgControl);

  protected show(field: HTMLInputElement): void {
    const typed = figuresOf(field.value.slice(0, field.selectionStart ?? undefined)).length;
    const [amount = ''] = /^-?\d*([.,]\d{0,2})?/.exec(figuresOf(field.value)) ?? [];
    const text = /\d/.test(amount) ? this.euros(Number(amount.replace(',', '.'))) : amount;
    this.control.valueAccessor?.writeValue(text);

    // The caret stays behind the figure that was typed, not behind the sign.
    let caret = 0;
    while (caret < text.length && figuresOf(text.slice(0, caret)).length < typed) caret++;
    field.setSelectionRange(caret, caret);
  }

  /** Without separators of thousands: the English one would be read back as a decimal comma. */
  private euros(amount: number): string {
    return new Intl.NumberFormat(this.app.activeLng, {
      style: 'currency',
      currency: 'EUR',
      useGrouping: false,
    }).format(amount);
  }
}

function figuresOf(text: string): string {
  return text.replace(/[^\d.,-]/g, '');
}
