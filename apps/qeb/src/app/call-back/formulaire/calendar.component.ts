import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SharedModule } from '../../shared/shared.module';
import { type Creneau, type DayRow, isSame } from './creneaux';

/** The half-days to choose from, as one radio group. */
@Component({
  selector: 'app-call-back-calendar',
  imports: [SharedModule],
  template: `
    @for (row of rows(); track row.jour) {
      @let day = row.jour | format: 'date' : 'EEEE d MMMM';
      <div class="chips">
        <span class="day" aria-hidden="true">{{ day }}</span>
        @for (cell of row.cells; track cell.numCreneau) {
          @let half = 'callBack#ui.page.callBack.creneau.' + cell.numCreneau;
          @if (cell.state === 'booked') {
            <span class="booked">
              <app-icon class="i-s" name="done" />
              <span class="sr">{{ day }}</span>
              <trad [key]="half" />
              <trad class="sr" key="callBack#ui.page.callBack.calendar.booked" />
            </span>
          } @else {
            <label>
              <input
                class="sr"
                type="radio"
                name="creneau"
                [disabled]="cell.state === 'unavailable'"
                [checked]="isSame(cell, selected())"
                (change)="choose.emit(cell)"
              />
              <span class="sr">{{ day }}</span>
              <trad [key]="half" />
            </label>
          }
        }
      </div>
    }
  `,
  styleUrl: './calendar.component.scss',
  host: { role: 'radiogroup' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarComponent {
  readonly rows = input.required<readonly DayRow[]>();
  readonly selected = input.required<Creneau | null>();

  readonly choose = output<Creneau>();

  protected readonly isSame = isSame;
}
