import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  model,
  signal,
  viewChild,
} from '@angular/core';
import {
  type AbstractControl,
  type ControlValueAccessor,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  type ValidationErrors,
  type Validator,
} from '@angular/forms';
import type { Interpolation } from '@zuv/comp';
import { startWith } from 'rxjs';
import { TradComponent } from '../../glossim/trad.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { AmountInputDirective } from './amount-input.directive';
import { AmountTextPipe } from './amount-text.pipe';
import type { AmountFault, AmountUnit, ReadAmount } from './read-amount';
import { cap, typingPause } from './typing-pause';

const TEXTS: Readonly<Record<string, string>> = {
  min: 'ui.form.amount.min',
  max: 'ui.form.amount.max',
};

let drawn = 0;

/**
 * The one field for euros, percent and days. Its value is a number, or null while it is empty or can't be read.
 *
 *     <app-amount-field label="versement#…" formControlName="montant" [min]="15" [max]="plafond()" />
 *     <app-amount-field label="prime#…" unit="pourcentage" [(value)]="part"><p hint class="hint">…</p></app-amount-field>
 */
@Component({
  selector: 'app-amount-field',
  imports: [AmountInputDirective, IconComponent, TradComponent],
  template: `
    <label [for]="id" [class.sr]="hideLabel()">
      <trad [key]="label()" [interpolation]="interpolation()" />
    </label>
    <div class="box">
      <input
        [id]="id"
        [appAmount]="(typing.entry() ?? { value: value() }).value"
        [unit]="unit()"
        [decimals]="decimals()"
        [disabled]="disabled() || disabledByForm()"
        [attr.aria-describedby]="id + '-unit ' + id + '-text'"
        [attr.aria-invalid]="!!error()"
        (typed)="type($event)"
        (blur)="leave()"
      />
      <span class="unit" [id]="id + '-unit'">{{ sign() ?? amountText.sign(unit()) }}</span>
    </div>
    <div [id]="id + '-text'">
      @if (error(); as key) {
        <p class="error">
          <app-icon class="i-s" name="alert" />
          <trad [key]="key" [interpolation]="values()" />
        </p>
      } @else {
        <ng-content select="[hint]" />
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      max-width: none;
    }
    .box {
      max-width: max(240px, 23ch);
    }
  `,
  host: {
    class: 'field field-money',
    '[class.is-error]': '!!error()',
    // A form leads to its first invalid element, which is this one and not its input.
    tabindex: '-1',
    '(focus)': 'focus()',
  },
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: AmountFieldComponent, multi: true },
    { provide: NG_VALIDATORS, useExisting: AmountFieldComponent, multi: true },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmountFieldComponent implements ControlValueAccessor, Validator {
  protected readonly amountText = inject(AmountTextPipe);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly input = viewChild(AmountInputDirective);

  /** A key, or a finished text. */
  readonly label = input.required<string>();
  /** The label is for screen readers alone. */
  readonly hideLabel = input(false);
  readonly value = model<number | null>(null);
  readonly unit = input<AmountUnit>('euros');
  /** In place of the unit's own sign: another currency. */
  readonly sign = input<string>();
  readonly decimals = input(2);
  readonly min = input<number | null>();
  readonly max = input<number | null>();
  /** Too much becomes `max` and a negative entry 0, in place of an error. */
  readonly capped = input(false);
  readonly disabled = input(false);
  /** Name of an error -> key of its text, in place of the usual one. The texts get `min` and `max`, with their unit. */
  readonly errors = input<Readonly<Record<string, string>>>({});
  readonly interpolation = input<Interpolation>();

  protected readonly id = `amount-${++drawn}`;
  protected readonly disabledByForm = signal(false);
  protected readonly typing = typingPause();
  private readonly fault = signal<AmountFault | null>(null);
  private readonly left = signal(false);
  private readonly control = signal<AbstractControl | null>(null);
  private readonly controlState = signal<{ touched: boolean; errors: ValidationErrors | null } | null>(null);

  /** What is wrong with the entry, for a host without a form. */
  readonly problem = computed(() => this.problemOf(this.value()));

  protected readonly error = computed(() => {
    const { touched, errors } = this.controlState() ?? { touched: this.left(), errors: null };
    const name = touched && (this.problem() ?? Object.keys(errors ?? {})[0]);
    return name && (this.errors()[name] ?? this.fault()?.key ?? TEXTS[name] ?? 'ui.form.required');
  });
  protected readonly values = computed(() => ({
    ...this.fault()?.interpolation,
    min: this.amountText.transform(this.min(), this.unit()),
    max: this.amountText.transform(this.max(), this.unit()),
    ...this.interpolation(),
  }));

  private changed?: (value: number | null) => void;
  private touched?: () => void;
  private boundsChanged?: () => void;

  constructor() {
    effect(() => {
      if (this.value() !== null) this.fault.set(null);
    });
    let bounds: string | undefined;
    effect(() => {
      const now = `${this.min()} ${this.max()}`;
      if ((bounds ?? now) !== now) queueMicrotask(() => this.boundsChanged?.());
      bounds = now;
    });
    effect(onCleanup => {
      const control = this.control();
      const following = control?.events
        .pipe(startWith(null))
        .subscribe(() => this.controlState.set({ touched: control.touched, errors: control.errors }));
      onCleanup(() => following?.unsubscribe());
    });
  }

  focus(): void {
    this.host.querySelector('input')?.focus();
  }

  writeValue(value: number | null | undefined): void {
    this.fault.set(null);
    if (value === null || value === undefined) this.input()?.write(null);
    this.value.set(value ?? null);
  }

  registerOnChange(changed: (value: number | null) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  registerOnValidatorChange(boundsChanged: () => void): void {
    this.boundsChanged = boundsChanged;
  }

  setDisabledState(disabled: boolean): void {
    this.disabledByForm.set(disabled);
  }

  validate(control: AbstractControl<number | null>): ValidationErrors | null {
    this.control.set(control);
    const problem = this.problemOf(control.value);
    return problem && { [problem]: true };
  }

  protected type(typed: ReadAmount): void {
    if (this.capped()) this.typing.hold(typed);
    const { value, fault } = this.capped() ? cap(typed, this.max()) : typed;
    this.fault.set(fault);
    this.value.set(value);
    this.changed?.(value);
  }

  protected leave(): void {
    this.typing.end();
    this.left.set(true);
    this.touched?.();
  }

  private problemOf(value: number | null): AmountFault['name'] | 'min' | 'max' | null {
    if (typeof value !== 'number') return this.fault()?.name ?? null;
    if (value < (this.min() ?? 0)) return 'min';
    return value > (this.max() ?? Infinity) ? 'max' : null;
  }
}
