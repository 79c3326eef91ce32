import { inject, Injectable } from '@angular/core';
import { type MatDateFormats, NativeDateAdapter } from '@angular/material/core';
import { FormatPipe } from '../pipes/format.pipe';

/** Formats of a picker that chooses a month. */
export const MY_FORMATS: MatDateFormats = {
  parse: { dateInput: { month: 'short', year: 'numeric', day: 'numeric' } },
  display: {
    dateInput: 'input',
    monthYearLabel: 'MMM yyyy',
    dateA11yLabel: { year: 'numeric', month: 'long', day: 'numeric' },
    monthYearA11yLabel: { year: 'numeric', month: 'long' },
  },
};

/**
 * Shows the months of a month picker. The area that uses it provides it, together with its formats:
 *
 *     { provide: DateAdapter, useClass: CustomDateAdapter }, { provide: MAT_DATE_FORMATS, useValue: MY_FORMATS }
 */
@Injectable()
export class CustomDateAdapter extends NativeDateAdapter {
  private readonly pipe = inject(FormatPipe);

  constructor() {
    super();
    this.setLocale('fr-Fr');
  }

  override format(date: Date, displayFormat: object | string): string {
    if (displayFormat === 'input') {
      return `${String(date.getMonth() + 1).padStart(2, '0')}/${date.getFullYear()}`;
    }
    if (displayFormat === 'MMM yyyy') return this.pipe.transform(date, 'date', displayFormat) ?? '';
    return date.toDateString();
  }
}
