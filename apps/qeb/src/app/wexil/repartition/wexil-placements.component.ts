import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { CarteWexil } from '../../core/wexil/wexil-journey.model';
import { fundSheet } from '../../shared/fonds/fiche-fond/fund-sheet';
import { RiskBulletComponent } from '../../shared/fonds/risk-bullet/risk-bullet.component';
import { SharedModule } from '../../shared/shared.module';
import { type Period, PERIODS, type Placement } from './repartition';
import { PERIOD_NAMES } from './wexil-switch.component';

/** Each fund's share of both allocations. Its name opens its sheet. */
@Component({
  selector: 'app-wexil-placements',
  imports: [RiskBulletComponent, SharedModule],
  template: `
    <section class="card block">
      <header>
        <h3><trad key="wexil#repartition.fonds" /></h3>
      </header>
      <table class="funds funds-slim">
        <thead>
          <tr>
            <th scope="col"><trad key="wexil#repartition.fonds_risque" /></th>
            @for (one of periods; track one) {
              <th scope="col" [class]="one"><trad [key]="names[one]" /></th>
            }
          </tr>
        </thead>
        <tbody>
          @for (row of placements(); track row.fond.idFonds) {
            <tr>
              <td>
                <button type="button" class="fund-name" aria-haspopup="dialog" (click)="open(row)">
                  {{ row.libelleFond }}
                </button>
                <app-risk-bullet [srri]="row.fond.SRRI" />
              </td>
              @for (one of periods; track one) {
                <td [class]="one">
                  {{ row[one].pourcentage | format: 'amount' }}&nbsp;%
                  <small>{{ row[one].mtBrut | format: 'amount' }}&nbsp;€</small>
                </td>
              }
            </tr>
          }
        </tbody>
      </table>
    </section>
  `,
  styleUrl: './periods.scss',
  styles: `
    .fund-name {
      display: block;
      min-height: var(--qeb-5);
      margin-bottom: var(--qeb-1);
      padding: 0;
      border: 0;
      background: none;
      text-align: start;
      text-decoration-line: underline;
      text-underline-offset: 0.2em;
      cursor: pointer;
    }
  `,
  host: { '[attr.data-period]': 'period()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilPlacementsComponent {
  private readonly sheet = fundSheet();

  readonly placements = input.required<readonly Placement[]>();
  readonly carte = input.required<CarteWexil>();
  readonly period = input<Period>('before');

  protected readonly periods = PERIODS;
  protected readonly names = PERIOD_NAMES;

  protected open({ fond: { idFonds } }: Placement): void {
    const { idDispositif, typeDispositif } = this.carte();
    this.sheet({ idDispositif, idFonds }, typeDispositif);
  }
}
