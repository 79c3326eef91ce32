/*
 * Gathers form controls on one page and prints what they emit. Most outputs go to one shared
 * signal, shown in a live region, while the first slider has its own two-way signal. The period
 * picker opens in a dialog, and its two actions show how it copes with a slow failure and with an
 * immediate close.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { of, throwError, timer } from 'rxjs';
import { switchMap } from 'rxjs/operators';
import { AmountPercentSwitcherComponent } from '../shared/forms/amount-percent-switcher/amount-percent-switcher.component';
import type { PeriodConfig } from '../shared/forms/calendar-period-date-picker/calendar-period-date-picker.component';
import { DateInputComponent } from '../shared/forms/date-input/date-input.component';
import { ExtendedDialogModalConfig } from '../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../shared/dialog/dialog-opener';
import { InputSliderComponent } from '../shared/forms/input-slider/input-slider.component';
import { SelectOptionsComponent } from '../shared/forms/select-options/select-options.component';

/** Date, period, range, list and unit. */
@Component({
  imports: [AmountPercentSwitcherComponent, DateInputComponent, InputSliderComponent, SelectOptionsComponent],
  template: `
    <h1>Forms</h1>
    <div class="grid">
      <div class="card stack">
        <app-date-input label="ui.component.period.start" (dateChange)="last.set(json($event))" />
        <button type="button" class="btn" (click)="openPeriod()">Period</button>
        <p aria-live="polite">{{ last() }}</p>
      </div>
      <div class="card stack">
        <app-input-slider text="Montant" [(value)]="amount" />
        <p>{{ amount() }}</p>
        <app-input-slider class="c-per" text="Abondement" [max]="200" [noThumb]="true" [value]="140" />
      </div>
      <div class="card stack">
        <app-amount-percent-switcher typeDispositif="PEE" (change)="last.set($event)" />
        <app-amount-percent-switcher typeDispositif="PERCO" value="pourcentage" (change)="last.set($event)" />
        <app-select-options
          textColor="87206a"
          [options]="options"
          [value]="12"
          (valueChange)="last.set('' + $event)"
        />
      </div>
    </div>
  `,
  styles: `
    .grid {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(300px, 1fr));
      gap: 20px;
    }
    .stack {
      display: grid;
      align-content: start;
      justify-items: start;
      gap: 16px;
    }
    app-input-slider {
      justify-self: stretch;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormsSamples {
  private readonly dialog = dialogOpener();
  /**
   * The slider writes it and the paragraph below reads it, which shows that the binding works in
   * both directions. It starts at 40.
   */
  protected readonly amount = signal(40);
  /**
   * Each control overwrites it, so the live region shows the latest event, whichever control it
   * came from.
   */
  protected readonly last = signal('');
  /**
   * Templates see class members and not globals such as JSON, so the function is exposed here. It
   * does not depend on its receiver, so it can be detached from JSON.
   */
  protected readonly json = JSON.stringify;
  /**
   * Values are numbers of months: 12, 36 and 60 for one, three and five years. The template
   * selects 12, which must remain one of them.
   */
  protected readonly options = [
    { value: 12, name: '1 an', optionName: 'Un an' },
    { value: 36, name: '3 ans', optionName: 'Trois ans' },
    { value: 60, name: '5 ans', optionName: 'Cinq ans' },
  ];

  /**
   * Builds a new configuration on each click, then loads the picker and opens it with that
   * configuration as its data.
   */
  protected openPeriod(): void {
    const config: PeriodConfig = new ExtendedDialogModalConfig({
      title: 'ui.page.pagetitle.journal',
      primaryBtn: { label: 'ui.button.continuer', icon: 'download_for_offline' },
      secondaryBtn: { label: 'ui.button.voir', icon: 'picture_as_pdf' },
      events: {
        // The dates are printed as soon as the action is called. The returned stream then waits
        // 1.5 seconds from subscription and fails without emitting a value, which leaves time to
        // see the waiting state before the refusal.
        action1: (start, end) => {
          this.last.set(`${start} ${end}`);
          return timer(1500).pipe(switchMap(() => throwError(() => new Error('refused'))));
        },
        // closeAll runs while the argument is being evaluated, so the dialogs are told to close
        // before the caller gets the stream, even if it never subscribes. The stream then emits
        // once and completes.
        action2: () => of(this.dialog.closeAll()),
      },
    });
    this.dialog.open(
      () =>
        import('../shared/forms/calendar-period-date-picker/calendar-period-date-picker.component').then(
          m => m.CalendarPeriodDatePickerComponent,
        ),
      config,
    );
  }
}
