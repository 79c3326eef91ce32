import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { FormControl } from '@angular/forms';
import type { DayValue } from '@zuv/utils';
import { MissingPartComponent } from '../ui/nothing/missing-part.component';
import { CalendarFieldComponent } from './calendar-field.component';

/**
 * A field for a day, for a form that is seldom opened: its calendar weighs more than the form, and comes after it.
 * `transformDateToIso` reads what was chosen.
 *
 *     <app-day-field label="…" [control]="form.controls.day" [max]="today" />
 */
@Component({
  selector: 'app-day-field',
  imports: [CalendarFieldComponent, MissingPartComponent],
  template: `
    @defer (on immediate) {
      <app-calendar-field
        [label]="label()"
        [errors]="errors()"
        [control]="control()"
        [min]="min()"
        [max]="max()"
        [startView]="startView()"
      />
    } @placeholder {
      <div class="wait"></div>
    } @error {
      <app-missing-part />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .wait {
      height: 80px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DayFieldComponent {
  readonly label = input.required<string>();
  readonly control = input.required<FormControl<DayValue>>();
  /** As for `app-field`. */
  readonly errors = input<Readonly<Record<string, string>>>({});
  /** First and last day that can be chosen, "yyyy-MM-dd". */
  readonly min = input<string>();
  readonly max = input<string>();
  /** "multi-year" for a day that is years away. */
  readonly startView = input<'month' | 'multi-year'>('month');
}
