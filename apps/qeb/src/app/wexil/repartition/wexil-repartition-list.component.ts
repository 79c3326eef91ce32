import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SharedModule } from '../../shared/shared.module';
import { type BreakdownGroups, type Period, PERIODS } from './repartition';
import { PERIOD_NAMES } from './wexil-switch.component';

/** Sectors or zones, a table for each asset class. */
@Component({
  selector: 'app-wexil-repartition-list',
  imports: [SharedModule],
  template: `
    @for (group of groups(); track group[0]) {
      <table class="funds funds-slim">
        <thead>
          <tr>
            <th scope="col"><trad [key]="'wexil#ui.page.wexil.repartition.' + group[0].toLowerCase()" /></th>
            @for (one of periods; track one) {
              <th scope="col" [class]="one"><trad [key]="names[one]" /></th>
            }
          </tr>
        </thead>
        <tbody>
          @for (row of group[1]; track row.libelleType) {
            <tr>
              <td>{{ row.libelleCode | codeText: 'wexil#ui.page.wexil.repart.' : row.libelleType }}</td>
              @for (one of periods; track one) {
                <td [class]="one">{{ row[one] | format: 'amount' }}&nbsp;%</td>
              }
            </tr>
          }
        </tbody>
      </table>
    }
  `,
  styleUrl: './periods.scss',
  styles: `
    table + table {
      margin-top: var(--qeb-5);
    }
    .funds th:first-child {
      color: var(--plan-ink);
    }
  `,
  host: { '[attr.data-period]': 'period()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilRepartitionListComponent {
  readonly sect = input.required<BreakdownGroups>();
  readonly period = input<Period>('before');

  protected readonly periods = PERIODS;
  protected readonly names = PERIOD_NAMES;
  /** By character code, which puts "unKnown" last. */
  protected readonly groups = computed(() =>
    Object.entries(this.sect()).sort(([a], [b]) => (a < b ? -1 : 1)),
  );
}
