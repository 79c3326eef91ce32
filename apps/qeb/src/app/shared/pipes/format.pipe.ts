import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { formatPhone } from '@zuv/utils';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { formatDate } from './format-date';
import { formatNumber } from './format-number';

/** Decimals, at least and at most. */
const DECIMALS = {
  amount: [2, 2],
  percent: [2, 2],
  share: [0, 2],
  nb_parts: [4, 4],
  vl: [2, 4],
  Vl: [2, 4],
} as const;

export type FormatKind = keyof typeof DECIMALS | 'date' | 'telephone';

/**
 * Writes a value in the active language, without its unit: `{{ montant | format: 'amount' }} €`.
 * What is absent or can't be read gives null, so that nothing is shown.
 * Dates take "shortDate", "fullDate", "shortTime" or a pattern as option.
 */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'format' })
export class FormatPipe implements PipeTransform {
  private readonly app = inject(APP_PROVIDER);

  transform(value: unknown, kind: FormatKind, option = 'shortDate'): string | null {
    if (value === null || value === undefined || value === '') return null;
    if (kind === 'date') return formatDate(value, option, this.app.activeLng);
    if (kind === 'telephone') return formatPhone(String(value));
    const figure = Number(value);
    const [min, max] = DECIMALS[kind];
    return Number.isFinite(figure) ? formatNumber(figure, this.app.activeLng, min, max) : null;
  }
}
