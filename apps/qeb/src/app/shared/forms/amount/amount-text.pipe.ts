import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { TranslatePipe } from '../../glossim/translate.pipe';
import { formatNumber } from '../../pipes/format-number';
import type { AmountUnit } from './read-amount';

/** A figure with its unit, for a sentence or a row: "1 250,00 €", "33,33 %", "2,5 jours". A missing one is a dash. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'amountText' })
export class AmountTextPipe implements PipeTransform {
  private readonly app = inject(APP_PROVIDER);
  private readonly translate = inject(TranslatePipe);

  transform(value: number | null | undefined, unit: AmountUnit = 'euros'): string {
    if (value === null || value === undefined) return '-';
    return `${formatNumber(value, this.app.activeLng, unit === 'euros' ? 2 : 0, 2)}\u00a0${this.sign(unit, value)}`;
  }

  sign(unit: AmountUnit, count = 2): string {
    if (unit === 'jours') return this.translate.transform('ui.form.amount.days', { count });
    return unit === 'euros' ? '€' : '%';
  }
}
