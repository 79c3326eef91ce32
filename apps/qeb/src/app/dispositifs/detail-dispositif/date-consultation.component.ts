import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { frenchDay } from '@zuv/utils';
import { DateTime } from 'luxon';
import { DatePickerModule, provideDatePicker } from '../../shared/forms/date-picker';
import { SharedModule } from '../../shared/shared.module';

/** The day on which the saver looks at his plan: today or before. */
@Component({
  selector: 'app-date-consultation',
  imports: [DatePickerModule, SharedModule],
  providers: [provideDatePicker()],
  template: `
    <label class="btn date">
      <app-icon class="i-s" name="calendar" />
      <trad key="dispositif#ui.page.dispositif.date.label" />
      <input
        [attr.aria-label]="'dispositif#ui.page.dispositif.date.titre' | translate"
        [matDatepicker]="calendar"
        [max]="today"
        [value]="value()"
        (dateChange)="dayChange.emit($event.value?.toISODate() ?? today.toISODate()!)"
      />
      <mat-datepicker #calendar />
      <app-icon class="i-s" name="arrow_simple_down" />
    </label>
  `,
  styleUrl: './date-consultation.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateConsultationComponent {
  /** "yyyy-MM-dd". */
  readonly day = input.required<string>();
  readonly dayChange = output<string>();

  protected readonly today = DateTime.fromISO(frenchDay());
  protected readonly value = computed(() => DateTime.fromISO(this.day()));
}
