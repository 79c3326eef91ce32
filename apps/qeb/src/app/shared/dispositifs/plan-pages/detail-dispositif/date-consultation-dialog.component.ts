/*
 * Shows a calendar in a dialog and closes with the day that is picked. It opens on the day given
 * as payload and allows none after today. Days come in and go out as ISO strings, while the
 * calendar itself works with luxon values, so they are converted at both ends.
 */
import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatCalendar } from '@angular/material/datepicker';
import { frenchDay } from '@zuv/utils';
import { DateTime } from 'luxon';
import { DialogModalComponent } from '../../../dialog/dialog-modal.component';
import { ExtendedDialogModalConfig } from '../../../dialog/dialog-modal.config';
import { CalendarHeaderComponent } from '../../../forms/calendar-header.component';
import { CalendarStylesComponent, provideDatePicker } from '../../../forms/date-picker';
import { useSheet } from '../../../ui/page-styles/page-styles';

/** Asks for the day, today or before, on which the saver looks at his plan. Days are "yyyy-MM-dd". */
@Component({
  selector: 'app-date-consultation-dialog',
  imports: [DialogModalComponent, MatCalendar],
  providers: [provideDatePicker()],
  template: `
    <zuv-dialog>
      <mat-calendar
        [headerComponent]="header"
        [maxDate]="today"
        [selected]="day"
        [startAt]="day"
        (selectedChange)="ref.close($event?.toISODate() ?? undefined)"
      />
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateConsultationDialogComponent {
  /**
   * The string is the result of the dialog: the picked day, or undefined if there is none.
   */
  protected readonly ref = inject<DialogRef<string>>(DialogRef);

  protected readonly header = CalendarHeaderComponent;
  /**
   * The French day rather than that of the device, which may already be another one in a distant
   * time zone.
   */
  protected readonly today = DateTime.fromISO(frenchDay());
  /**
   * Both the marked day and the month that the calendar opens on; without a payload that is today.
   */
  protected readonly day = DateTime.fromISO(
    inject<ExtendedDialogModalConfig<string>>(DIALOG_DATA).payload ?? frenchDay(),
  );

  constructor() {
    useSheet(CalendarStylesComponent);
  }
}
