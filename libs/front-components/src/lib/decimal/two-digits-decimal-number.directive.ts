import { Directive, ElementRef, inject } from '@angular/core';

const AMOUNT = /^-?\d*\.?\d{0,2}$/;
const FREE_KEYS = [
  'Backspace',
  'Tab',
  'End',
  'Home',
  '-',
  'ArrowLeft',
  'ArrowRight',
  'Del',
  'Delete',
  'Dead',
];

/** Keeps a text field to an amount with two decimals. A comma becomes a point, typed or pasted. */
@Directive({
  selector: 'input[compTwoDigitsDecimalNumber]',
  host: {
    '(keydown)': 'onKey($event)',
    '(beforeinput)': 'before = field.value',
    '(input)': 'tidy()',
  },
})
export class TwoDigitsDecimalNumberDirective {
  protected readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  protected before = '';

  protected onKey(event: KeyboardEvent): void {
    const key = event.key === ',' ? '.' : event.key;
    const { value, selectionStart } = this.field;
    const caret = selectionStart ?? value.length;
    const text = value.slice(0, caret) + key + value.slice(caret);
    if (!FREE_KEYS.includes(key) && !AMOUNT.test(text)) event.preventDefault();
  }

  protected tidy(): void {
    const { field, before } = this;
    const text = field.value.replaceAll(',', '.').replace(/[^\d.-]/g, '');
    const next = AMOUNT.test(text) ? text : before;
    if (next === field.value) return;
    const fromEnd = field.value.length - (field.selectionEnd ?? 0);
    field.value = next;
    field.setSelectionRange(next.length - fromEnd, next.length - fromEnd);
    // A form that listens too may have read the field before it was tidied.
    field.dispatchEvent(new Event('input', { bubbles: true }));
  }
}
