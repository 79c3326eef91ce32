import {
  ChangeDetectionStrategy,
  Component,
  Directive,
  inject,
  input,
  type Provider,
  ViewEncapsulation,
} from '@angular/core';
import { NgControl } from '@angular/forms';
import { MAT_DATE_LOCALE } from '@angular/material/core';
import { MatDatepicker, MatDatepickerInput, MatDatepickerIntl } from '@angular/material/datepicker';
import { provideLuxonDateAdapter } from '@angular/material-luxon-adapter';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { TranslatePipe } from '../glossim/translate.pipe';
import { useSheet } from '../ui/page-styles/page-styles';
import { CalendarHeaderComponent } from './calendar-header.component';

/*
 * A field for a day, with its calendar. Luxon and the calendar are heavy: only lazy screens and dialogs import this.
 *
 *     imports: [DatePickerModule], providers: [provideDatePicker()]
 *
 *     <div class="field">
 *       <label for="day">…</label>
 *       <div class="box">
 *         <input id="day" [matDatepicker]="calendar" [min]="…" [formControl]="day" />
 *         <mat-datepicker #calendar />
 *       </div>
 *     </div>
 */

/**
 * A press on the field opens the calendar; nothing is typed, so no day can be out of bounds. With the focus alone it
 * stays closed, or nobody could pass the field with Tab. While the saver chooses, he hasn't left the field: it is
 * checked when the calendar closes.
 */
@Directive({
  selector: 'input[matDatepicker]',
  host: {
    readonly: '',
    '(click)': 'calendar().open()',
    // Enter would also send the form that the field stands in.
    '(keydown.enter)': '$event.preventDefault(); calendar().open()',
    '(keydown.space)': '$event.preventDefault(); calendar().open()',
    '(keydown.arrowDown)': '$event.preventDefault(); calendar().open()',
    // After "blur", on which the field counts as left.
    '(focusout)': 'stay()',
  },
})
export class OpensCalendarDirective {
  private readonly control = inject(NgControl, { self: true, optional: true });

  readonly calendar = input.required<MatDatepicker<unknown>>({ alias: 'matDatepicker' });

  protected stay(): void {
    if (this.calendar().opened) this.control?.control?.markAsUntouched();
  }
}

@Component({
  selector: 'app-calendar-styles',
  template: '',
  styleUrl: './calendar.css',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarStylesComponent {}

@Directive({ selector: 'mat-datepicker' })
export class CalendarLookDirective {
  constructor() {
    inject(MatDatepicker).calendarHeaderComponent = CalendarHeaderComponent;
    useSheet(CalendarStylesComponent);
  }
}

export const DatePickerModule = [
  CalendarLookDirective,
  MatDatepicker,
  MatDatepickerInput,
  OpensCalendarDirective,
] as const;

const DAY = 'dd/MM/yyyy';

export function provideDatePicker(): Provider[] {
  return [
    { provide: MAT_DATE_LOCALE, useFactory: () => inject(APP_PROVIDER).activeLng },
    { provide: MatDatepickerIntl, useFactory: texts },
    provideLuxonDateAdapter({
      parse: { dateInput: DAY },
      display: {
        dateInput: DAY,
        monthYearLabel: 'LLLL yyyy',
        dateA11yLabel: 'DDDD',
        monthYearA11yLabel: 'LLLL yyyy',
      },
    }),
  ];
}

function texts(): MatDatepickerIntl {
  const translate = inject(TranslatePipe);
  return Object.assign(new MatDatepickerIntl(), {
    calendarLabel: translate.transform('ui.component.calendar.title'),
    closeCalendarLabel: translate.transform('ui.component.calendar.close'),
    prevMonthLabel: translate.transform('ui.component.calendar.prev_month'),
    nextMonthLabel: translate.transform('ui.component.calendar.next_month'),
    prevYearLabel: translate.transform('ui.component.calendar.prev_year'),
    nextYearLabel: translate.transform('ui.component.calendar.next_year'),
    prevMultiYearLabel: translate.transform('ui.component.calendar.prev_years'),
    nextMultiYearLabel: translate.transform('ui.component.calendar.next_years'),
    switchToMonthViewLabel: translate.transform('ui.component.calendar.choose_day'),
    switchToMultiYearViewLabel: translate.transform('ui.component.calendar.choose_month'),
  });
}
