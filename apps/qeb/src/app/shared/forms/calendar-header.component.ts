import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatCalendarHeader } from '@angular/material/datepicker';
import { IconComponent } from '../ui/icon/icon.component';

/** The head of every calendar, in the look of the application. The library's own hides its text from its name. */
@Component({
  selector: 'app-calendar-header',
  imports: [IconComponent],
  template: `
    <button
      type="button"
      class="btn btn-text"
      [attr.aria-label]="periodButtonText + ', ' + periodButtonLabel"
      (click)="currentPeriodClicked()"
    >
      <span aria-live="polite">{{ periodButtonText }}</span>
      <app-icon class="i-s" name="arrow_simple_down" />
    </button>
    <button
      type="button"
      class="btn btn-icon"
      [attr.aria-label]="prevButtonLabel"
      [disabled]="!previousEnabled()"
      (click)="previousClicked()"
    >
      <app-icon class="back" name="chevron_next" />
    </button>
    <button
      type="button"
      class="btn btn-icon"
      [attr.aria-label]="nextButtonLabel"
      [disabled]="!nextEnabled()"
      (click)="nextClicked()"
    >
      <app-icon name="chevron_next" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      padding: 8px 8px 0;
    }
    .btn-text {
      margin-inline-end: auto;
    }
    /* The library hands the month over in capitals. */
    span {
      display: inline-block;
      text-transform: lowercase;
    }
    span::first-letter {
      text-transform: uppercase;
    }
    .back {
      rotate: 180deg;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarHeaderComponent<D> extends MatCalendarHeader<D> {}
