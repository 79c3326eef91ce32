import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Performance } from '@zuv/models';
import { SharedModule } from '../../shared.module';

const CODES = ['BIP_PERF_1Y_N', 'PERF365_GLIS_5Y_N', 'PERF_GLIS_5Y_NA_N'];

/** The past performances of a fund in one line. */
@Component({
  selector: 'app-perf-passees',
  imports: [SharedModule],
  template: `
    @for (entry of shown(); track entry.codeDonnee) {
      @if ($first) {
        <trad key="shared#performance.titre" />
        &ngsp;
      }
      <trad [key]="'shared#performance.' + entry.codeDonnee" />
      &ngsp;
      <b>{{ entry.valeur | format: 'amount' }}&nbsp;%{{ $last ? '' : ',' }}</b>
      &ngsp;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerfPasseesComponent {
  readonly performances = input.required<readonly Performance[]>();

  /** Others have no name that a saver would understand. */
  protected readonly shown = computed(() =>
    this.performances().filter(({ codeDonnee }) => CODES.includes(codeDonnee)),
  );
}
