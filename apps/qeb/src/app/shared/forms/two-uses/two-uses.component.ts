import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  model,
  output,
  signal,
} from '@angular/core';
import { beforeNext } from '../../journey/step-checks';
import { SharedModule } from '../../shared.module';
import { AmountInputDirective } from '../amount/amount-input.directive';
import { AmountTextPipe } from '../amount/amount-text.pipe';
import type { AmountFault, AmountUnit, ReadAmount } from '../amount/read-amount';
import { InputSliderComponent } from '../input-slider/input-slider.component';
import { calculFormVal, type TwoUses } from './two-uses';

/** Keys of the texts of one use: its title, the line under it, the names of its fields. */
export interface UseTexts {
  title: string;
  hint: string;
  amount: string;
  /** Without it the use has no field in percent. */
  percent?: string;
}

const DECIMALS = { amount: 2, percent: 3 };

/** The slider's filled part counts from 1: in hundredths, that doesn't show where the total is a few days. */
const HUNDREDTHS = 100;

let drawn = 0;

/**
 * Cuts an amount in two with a slider and a field for each use; all of them move together.
 *
 *     <app-two-uses [total]="1000" [current]="{ title, hint, amount }" [collected]="{ … }" [(value)]="form" />
 */
@Component({
  selector: 'app-two-uses',
  imports: [AmountInputDirective, InputSliderComponent, SharedModule],
  templateUrl: './two-uses.component.html',
  styleUrl: './two-uses.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TwoUsesComponent {
  protected readonly amountText = inject(AmountTextPipe);

  readonly total = input.required<number>();
  readonly unit = input<AmountUnit>('euros');
  /** Of the slider: odd cents are for who types them. */
  readonly step = input(1);
  readonly current = input.required<UseTexts>();
  readonly collected = input.required<UseTexts>();
  /** Undefined until the saver has entered something. */
  readonly value = model<TwoUses>();
  /** He has left a field, otherwise than for the step's main button, or let go of the slider. */
  readonly settled = output();

  /** The slider ends on a step, the first that reaches the total. */
  protected readonly sliderStep = computed(() => this.step() * HUNDREDTHS);
  protected readonly sliderMax = computed(() => Math.ceil(this.total() / this.step()) * this.sliderStep());
  protected readonly sliderValue = computed(() => {
    const current = this.value()?.current ?? 0;
    return current === this.total() ? this.sliderMax() : current * HUNDREDTHS;
  });

  protected readonly id = `uses-${++drawn}`;
  /** What is wrong with a field, until it or another one is entered anew. It is told once the saver has typed. */
  protected readonly fault = signal<{ field: keyof TwoUses; text: AmountFault } | undefined>(undefined);
  protected readonly isTyping = signal(false);
  /** An emptied field counts as 0, and stays empty while the saver is in it. */
  private readonly emptied = signal<keyof TwoUses | undefined>(undefined);

  protected readonly uses = computed(() =>
    (['current', 'collected'] as const).map(key => {
      const { title, hint, amount, percent } = this[key]();
      const fields = [
        { key, label: amount, unit: this.unit(), decimals: DECIMALS.amount },
        { key: `${key}Percent`, label: percent, unit: 'pourcentage', decimals: DECIMALS.percent },
      ] as const;
      return { title, hint, fields: fields.filter(({ label }) => label) };
    }),
  );

  constructor() {
    beforeNext(() => {
      this.isTyping.set(false);
      return !this.fault();
    });
  }

  protected shown(key: keyof TwoUses): number | null {
    const isTypedAnew = this.emptied() === key || this.fault()?.field === key;
    return isTypedAnew ? null : (this.value()?.[key] ?? null);
  }

  protected type(key: keyof TwoUses, { value, fault }: ReadAmount, field: AmountInputDirective): void {
    this.isTyping.set(true);
    this.fault.set(fault ? { field: key, text: fault } : undefined);
    if (fault) return;
    const uses = calculFormVal(key, value ?? 0, this.total());
    this.emptied.set(value === null ? key : undefined);
    this.value.set(uses);
    if (value !== null && value !== uses[key]) field.write(uses[key]);
  }

  protected leave({ relatedTarget }: FocusEvent): void {
    this.isTyping.set(false);
    this.emptied.set(undefined);
    // The main button judges the entry itself, and must not find it already corrected.
    const isSubmitted = relatedTarget instanceof HTMLButtonElement && relatedTarget.type === 'submit';
    if (!isSubmitted && !this.fault()) this.settled.emit();
  }

  protected onSlideChange(position: number): void {
    this.fault.set(undefined);
    this.value.set(calculFormVal('current', position / HUNDREDTHS, this.total()));
  }
}
