import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import type { DateTime } from 'luxon';
import { finalize, isObservable, type Observable } from 'rxjs';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import type { ExtendedDialogModalConfig } from '../../dialog/dialog-modal.config';
import { DatePickerModule, provideDatePicker } from '../date-picker';
import { SharedModule } from '../../shared.module';

/** Gets both days as "dd/MM/yyyy". The button waits until the stream that it may return has ended. */
export type PeriodAction = (start: string, end: string) => Observable<unknown> | void;

/** `action1` belongs to the primary button, `action2` to the secondary one. */
export type PeriodConfig = ExtendedDialogModalConfig<
  unknown,
  { action1: PeriodAction; action2: PeriodAction }
>;

const MONTHS = 24;
const FORMAT = 'dd/MM/yyyy';

/** Asks for a period within the last two years and for what to do with it. The opener closes the dialog. */
@Component({
  selector: 'app-calendar-period-date-picker',
  imports: [DatePickerModule, DialogModalComponent, SharedModule],
  templateUrl: './calendar-period-date-picker.component.html',
  styleUrl: './calendar-period-date-picker.component.scss',
  providers: [provideDatePicker()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarPeriodDatePickerComponent {
  protected readonly config = inject<PeriodConfig>(DIALOG_DATA);
  /** Without the buttons: those of the frame would close the dialog. */
  protected readonly frame = { ...this.config, primaryBtn: undefined, secondaryBtn: undefined };

  protected readonly dateStart = signal<DateTime | null>(null);
  protected readonly dateEnd = signal<DateTime | null>(null);
  protected readonly error = signal('');
  protected readonly loadingPrimary = signal(false);
  protected readonly loadingSecondary = signal(false);

  protected readonly startDateFilter = (day: DateTime | null): boolean => {
    const earliest = new Date();
    earliest.setMonth(earliest.getMonth() - MONTHS);
    return !day || (day.toMillis() >= earliest.getTime() && day.toMillis() <= Date.now());
  };

  protected readonly endDateFilter = (day: DateTime | null): boolean => {
    const start = this.dateStart();
    const moment = day?.toMillis() ?? Date.now();
    return !!start && moment >= start.toMillis() && moment <= Date.now();
  };

  protected btnAction1(): void {
    this.act(this.config.events?.action1, this.loadingPrimary);
  }

  protected btnAction2(): void {
    this.act(this.config.events?.action2, this.loadingSecondary);
  }

  private act(action: PeriodAction | undefined, loading: typeof this.loadingPrimary): void {
    if (this.loadingPrimary() || this.loadingSecondary()) return;
    const [start, end] = [this.dateStart(), this.dateEnd()];
    if (!start || !end) return this.error.set('ui.component.period.missing');
    // The start may have been moved past the end.
    if (!this.startDateFilter(start) || !this.endDateFilter(end))
      return this.error.set('ui.component.period.invalid');
    this.error.set('');
    loading.set(true);
    const work = action?.(start.toFormat(FORMAT), end.toFormat(FORMAT));
    // What failed has been reported by whoever did it.
    if (isObservable(work))
      work.pipe(finalize(() => loading.set(false))).subscribe({ error: () => undefined });
  }
}
