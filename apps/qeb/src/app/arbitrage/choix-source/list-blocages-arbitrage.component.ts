/*
 * Shows, for one fund, the blockages and the operations in progress with their units, then the gap
 * between the units held and those that can be switched. The fund comes in as the dialog's data
 * and is only read. A table without rows is left out, and the closing sentence appears only for a
 * gap above zero.
 */
import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { FondsArbitrable } from '@zuv/models';
import { sumParts } from '../../core/arbitrage/echeances';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { SharedModule } from '../../shared/shared.module';

/** Why some units of a fund can't be switched. */
@Component({
  selector: 'app-list-blocages-arbitrage',
  imports: [DialogModalComponent, SharedModule],
  template: `
    <zuv-dialog [config]="{ title: fond.libelleFonds, primaryBtn: { label: 'arbitrage#blocages.compris' } }">
      @if (fond.blocages.length) {
        <table class="funds funds-slim">
          <thead>
            <tr>
              <th scope="col"><trad key="arbitrage#blocages.blocage" /></th>
              <th scope="col"><trad key="arbitrage#blocages.fin" /></th>
              <th scope="col"><trad key="arbitrage#recap.parts" /></th>
            </tr>
          </thead>
          <tbody>
            @for (blocage of fond.blocages; track $index) {
              <tr>
                <td>{{ blocage.libelle }}</td>
                <td>{{ (blocage.dtFinContrainte | format: 'date' : 'shortDate') ?? '-' }}</td>
                <td>{{ blocage.nbParts | format: 'nb_parts' }}</td>
              </tr>
            }
          </tbody>
        </table>
      }
      @if (fond.operationsEnCours.length) {
        <table class="funds funds-slim">
          <thead>
            <tr>
              <th scope="col"><trad key="arbitrage#blocages.operation" /></th>
              <th scope="col"><trad key="arbitrage#blocages.date" /></th>
              <th scope="col"><trad key="arbitrage#recap.parts" /></th>
            </tr>
          </thead>
          <tbody>
            @for (operation of fond.operationsEnCours; track operation.idOpeInd) {
              <tr>
                <td>{{ operation.idOpeInd }}</td>
                <td>{{ operation.dateOperation | format: 'date' }}</td>
                <td>{{ operation.nbParts | format: 'nb_parts' }}</td>
              </tr>
            }
          </tbody>
        </table>
      }
      @if (partsDiff > 0) {
        <p>
          <trad
            [key]="hasDetail ? 'arbitrage#blocages.total' : 'arbitrage#blocages.sans_detail'"
            [interpolation]="{ partsDiff: partsDiff | format: 'nb_parts' }"
          />
        </p>
      }
    </zuv-dialog>
  `,
  styles: 'table { margin-bottom: var(--qeb-4); } .funds th + th { width: 6rem; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListBlocagesArbitrageComponent {
  /**
   * The opener has to pass a fund: the type given to `inject` isn't checked at run time, and the
   * fields below read its two lists at once.
   */
  protected readonly fond = inject<FondsArbitrable>(DIALOG_DATA);
  /**
   * Taken from the totals of the fund, so the maturities ticked in the source step play no part.
   * With 12.5 units held and 10 that can be switched, the gap is 2.5.
   */
  protected readonly partsDiff = sumParts([this.fond.nbPartsTotal, -this.fond.nbPartsArbitrable]);
  /**
   * One entry in either list is enough. It picks the wording of the closing sentence: a total
   * below the tables, or a gap without detail.
   */
  protected readonly hasDetail = this.fond.blocages.length + this.fond.operationsEnCours.length > 0;
}
