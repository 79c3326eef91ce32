import { Directive, effect, ElementRef, inject, input, output, untracked } from '@angular/core';
import { getNumberPrecision } from '@zuv/utils';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { formatNumber } from '../../pipes/format-number';
import { type AmountUnit, type ReadAmount, readAmount } from './read-amount';

/**
 * The bare input of `app-amount-field`, for layouts of their own. What the saver types stays as it is until the
 * field is left, or until `appAmount` becomes another figure than the one typed.
 */
@Directive({
  selector: 'input[appAmount]',
  exportAs: 'appAmount',
  host: {
    inputmode: 'decimal',
    autocomplete: 'off',
    '(input)': 'type($event)',
    '(compositionstart)': 'isComposing = true',
    '(compositionend)': 'isComposing = false; follow()',
    '(blur)': 'tidy()',
  },
})
export class AmountInputDirective {
  private readonly app = inject(APP_PROVIDER);
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  readonly appAmount = input.required<number | null>();
  readonly unit = input<AmountUnit>('euros');
  readonly decimals = input(2);
  readonly typed = output<ReadAmount>();

  /** A telephone's keyboard is at work on the text, and would double what is written into it. */
  protected isComposing = false;

  /** The comma in the text may separate thousands: it did before some figures were erased, or it was pasted. */
  private hasThousands = false;

  constructor() {
    effect(() => {
      this.appAmount();
      this.unit();
      untracked(() => this.follow());
    });
  }

  /** Replaces the text, a faulty one too. */
  write(value: number | null): void {
    if (this.isComposing) return;
    const decimals = this.decimals();
    // Three decimals would read as thousands.
    const least = getNumberPrecision(value ?? 0) > 2 ? decimals : Math.min(decimals, 2);
    this.field.value =
      value === null
        ? ''
        : formatNumber(value, this.app.activeLng, this.unit() === 'euros' ? least : 0, decimals);
    this.hasThousands = this.field.value.includes(',');
  }

  protected type({ inputType }: Partial<InputEvent>): void {
    const text = this.field.value;
    const isGroup = this.decimals() < 3 && /,\d{3}/.test(text);
    this.hasThousands =
      text.includes(',') && (this.hasThousands || isGroup || inputType === 'insertFromPaste');
    this.typed.emit(this.read());
  }

  protected follow(): void {
    const value = this.appAmount();
    const isTyping = this.field === this.field.ownerDocument.activeElement;
    if (value !== this.read().value || (value !== null && !isTyping)) this.write(value);
  }

  protected read(): ReadAmount {
    return readAmount(this.field.value, this.app.activeLng, {
      unit: this.unit(),
      decimals: this.decimals(),
      isDecimalComma: !this.hasThousands,
    });
  }

  protected tidy(): void {
    const { value, fault } = this.read();
    if (!fault) this.write(value);
  }
}
