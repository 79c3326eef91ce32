import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  type TemplateRef,
  ViewEncapsulation,
} from '@angular/core';
import { SharedModule } from '../../shared/shared.module';
import type { DayMap } from '../journal.model';

/** Rows under their days. Its sheet also styles the rows (`.op`), which both lists draw alike. */
@Component({
  selector: 'app-journal-jours',
  imports: [NgTemplateOutlet, SharedModule],
  template: `
    @for (day of entries(); track day[0]) {
      <section class="dated">
        <h2>{{ (day[0] | format: 'date' : 'fullDate') ?? '-' }}</h2>
        <ul>
          @for (one of day[1]; track $index) {
            <li><ng-container *ngTemplateOutlet="row(); context: { $implicit: one }" /></li>
          }
        </ul>
      </section>
    }
  `,
  styleUrl: './journal-jours.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'card list' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JournalJoursComponent<Row> {
  readonly days = input.required<DayMap<Row>>();
  readonly row = input.required<TemplateRef<{ $implicit: Row }>>();

  protected readonly entries = computed(() => [...this.days()]);
}
