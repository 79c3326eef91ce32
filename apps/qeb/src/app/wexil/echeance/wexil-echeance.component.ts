import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MAT_DATE_FORMATS, type MatDateFormats } from '@angular/material/core';
import type { MatDatepicker } from '@angular/material/datepicker';
import { frenchDay } from '@zuv/utils';
import { DateTime } from 'luxon';
import { DatePickerModule, provideDatePicker } from '../../shared/forms/date-picker';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { openStep } from '../wexil-screen';
import { WEXIL_PROVIDER } from '../wexil.provider';
import { horizonIn, horizonOn, horizonWithin } from './horizon';

const MONTH = 'LLLL yyyy';
/** A month is named to screen readers as its cell shows it: short. */
const MONTH_FORMATS: MatDateFormats = {
  parse: { dateInput: MONTH },
  display: { dateInput: MONTH, monthYearLabel: MONTH, dateA11yLabel: 'DDDD', monthYearA11yLabel: 'LLL yyyy' },
};

/** A reserve of money has no date of its own. */
const RESERVE = 'ES_RES_ARG';

/** When the saver will need the money: in so many years, or in a month that he picks. */
@Component({
  selector: 'app-wexil-echeance',
  imports: [DatePickerModule, SharedModule, StepComponent],
  providers: [provideDatePicker(), { provide: MAT_DATE_FORMATS, useValue: MONTH_FORMATS }],
  template: `
    <app-step
      question="wexil#echeance.question"
      [progress]="wexil.progression()"
      [blocked]="blocked"
      (next)="journey.next()"
    >
      <section class="card spaced" [class]="screen.theme">
        <p class="quiet"><trad key="wexil#echeance.texte" /></p>
        <div class="pair">
          <div class="field">
            <label for="duree"><trad key="wexil#echeance.duree" /></label>
            <div class="box">
              <select #years id="duree" (change)="chooseYears(+years.value)">
                <option value="" disabled [selected]="!horizon()">
                  {{ 'wexil#echeance.choisir' | translate }}
                </option>
                @for (count of allDuree; track count) {
                  <option [value]="count" [selected]="count === horizon()?.duree">
                    {{ 'wexil#echeance.ans' | translate: { count } }}
                  </option>
                }
              </select>
              <app-icon name="arrow_simple_down" />
            </div>
          </div>
          @if (displayDateRealisation) {
            <div class="field">
              <label for="mois"><trad key="wexil#echeance.mois" /></label>
              <div class="box">
                <input
                  id="mois"
                  [matDatepicker]="calendar"
                  [min]="minDate"
                  [max]="maxDate"
                  [value]="month()"
                />
                <mat-datepicker
                  #calendar
                  startView="multi-year"
                  (monthSelected)="chosenMonthHandler($event, calendar)"
                />
              </div>
            </div>
          }
        </div>
      </section>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilEcheanceComponent {
  protected readonly wexil = inject(WEXIL_PROVIDER);
  protected readonly journey = inject(Journey);
  protected readonly screen = openStep({ profil: 0, projet: 1, echeance: 0 });

  private readonly today = frenchDay();
  private readonly projet = this.wexil.getProjetChoisi()!;
  private readonly low = Number(this.projet.low);
  private readonly high = Number(this.projet.high);

  protected readonly displayDateRealisation = this.projet.nom !== RESERVE;
  protected readonly allDuree = Array.from({ length: this.high - this.low + 1 }, (_, i) => this.low + i);
  protected readonly minDate = DateTime.fromISO(this.today).plus({ years: this.low }).startOf('month');
  protected readonly maxDate = DateTime.fromISO(this.today).plus({ years: this.high });

  protected readonly horizon = this.wexil.getDureeChoisi;
  protected readonly month = computed(() => {
    const horizon = this.horizon();
    return horizon ? DateTime.fromISO(horizon.dateRealisation) : null;
  });
  protected readonly blocked = computed(() => !this.horizon() && 'wexil#echeance.choisissez');

  constructor() {
    // A subscription's horizon counts from its first day, and may no longer lie within the bounds.
    this.wexil.setDuree(horizonWithin(this.horizon(), this.projet, this.today));
  }

  protected chooseYears(years: number): void {
    this.wexil.setDuree(horizonIn(years, this.today));
  }

  protected chosenMonthHandler(month: DateTime, picker: MatDatepicker<unknown>): void {
    this.wexil.setDuree(horizonOn(month.toFormat('yyyy-MM-dd'), this.today));
    picker.close();
  }
}
