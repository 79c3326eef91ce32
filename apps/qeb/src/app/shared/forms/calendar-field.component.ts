import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import type { DayValue } from '@zuv/utils';
import { DateTime } from 'luxon';
import { IconComponent } from '../ui/icon/icon.component';
import { DatePickerModule, provideDatePicker } from './date-picker';
import { FieldComponent } from './field.component';

const dayOf = (day: string | undefined) => (day ? DateTime.fromISO(day) : null);

/** What `app-day-field` loads late. */
@Component({
  selector: 'app-calendar-field',
  imports: [DatePickerModule, FieldComponent, IconComponent, ReactiveFormsModule],
  providers: [provideDatePicker()],
  template: `
    <app-field [label]="label()" [errors]="errors()">
      <input
        class="num"
        [formControl]="control()"
        [matDatepicker]="calendar"
        [min]="first()"
        [max]="last()"
      />
      <app-icon name="calendar" />
      <mat-datepicker #calendar [startView]="startView()" />
    </app-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarFieldComponent {
  readonly label = input.required<string>();
  readonly control = input.required<FormControl<DayValue>>();
  readonly errors = input<Readonly<Record<string, string>>>({});
  readonly min = input<string>();
  readonly max = input<string>();
  readonly startView = input<'month' | 'multi-year'>('month');

  protected readonly first = computed(() => dayOf(this.min()));
  protected readonly last = computed(() => dayOf(this.max()));
}
