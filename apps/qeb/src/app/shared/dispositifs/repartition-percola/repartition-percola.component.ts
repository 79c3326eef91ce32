import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { RiskBulletComponent } from '../../fonds/risk-bullet/risk-bullet.component';
import { SharedModule } from '../../shared.module';

export interface SupportPercola {
  /** Only on funds that are no supports of the contract itself. */
  idFonds?: string;
  libelleFonds?: string;
  risque?: string | null;
  pourcentageSupport: number;
  /** Its part of the payment, fees taken off. */
  montantSupport: number;
}

export interface RepartitionPercola {
  listDispos: { typeDispositif: string; positionsSalarieFondsDto: SupportPercola[] }[];
}

/** How a payment divides over the supports of a collective retirement contract. */
@Component({
  selector: 'app-repartition-percola',
  imports: [DialogModalComponent, RiskBulletComponent, SharedModule],
  template: `
    <zuv-dialog [config]="{ title: 'ui.component.repartition_percola.titre' }">
      <ul class="rows">
        @for (dispo of data.listDispos; track $index) {
          @for (support of dispo.positionsSalarieFondsDto; track $index) {
            @if (!support.idFonds) {
              <li>
                <div>
                  {{ support.libelleFonds }}
                  <app-risk-bullet
                    [class]="dispo.typeDispositif | themeDispositif: 'gen'"
                    [srri]="support.risque"
                  />
                </div>
                <div class="num">
                  <b>{{ support.montantSupport | format: 'amount' }}&nbsp;€</b>
                  <small>{{ support.pourcentageSupport | format: 'percent' }}&nbsp;%</small>
                </div>
              </li>
            }
          }
        }
      </ul>
    </zuv-dialog>
  `,
  styles: `
    app-risk-bullet {
      display: block;
      margin-top: 4px;
    }
    .num {
      text-align: right;
    }
    small {
      display: block;
      color: var(--qeb-ink-2);
      font: var(--mat-sys-body-medium);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepartitionPercolaComponent {
  protected readonly data = inject<RepartitionPercola>(DIALOG_DATA);
}
