import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { OperationDetail } from './operation-detail.model';
import { DetailSouscriptionsComponent } from './views/detail-souscriptions.component';
import { DetailsArbitrageComponent } from './views/details-arbitrage.component';
import { DetailsOperationsJyxComponent } from './views/details-operations-jyx.component';
import { DetailsRachatComponent } from './views/details-rachat.component';
import {
  DetailDistributionComponent,
  DetailsEcheanceComponent,
  DetailsOstComponent,
  DetailsTransfertComponent,
} from './views/plain-views';

/** The body of the dialog: the view that goes with the operation's type. */
@Component({
  selector: 'app-operations',
  imports: [
    DetailDistributionComponent,
    DetailSouscriptionsComponent,
    DetailsArbitrageComponent,
    DetailsEcheanceComponent,
    DetailsOperationsJyxComponent,
    DetailsOstComponent,
    DetailsRachatComponent,
    DetailsTransfertComponent,
  ],
  template: `
    @let data = detail();
    @if (data.opzuvDefined; as operation) {
      @switch (operation.type?.startsWith('RACH_') ? 'RACH' : operation.type) {
        @case ('SOUS') {
          <app-detail-souscriptions [operation]="operation" />
        }
        @case ('DISTRIBUTION') {
          <app-detail-distribution [operation]="operation" />
        }
        @case ('ARB') {
          <app-details-arbitrage [operation]="operation" [fondVl]="data.fondsVl" />
        }
        @case ('OST') {
          <app-details-ost [operation]="operation" />
        }
        @case ('ECHLEG') {
          <app-details-echeance [operation]="operation" />
        }
        @case ('RACH') {
          <app-details-rachat
            [operation]="operation"
            [fond]="data.fonds"
            [ds]="data.ds"
            [warningIban]="data.warningIban"
            [warningIbanInter]="data.warningIbanInter"
            [isAlertOfac]="data.isAlertOfac"
            [mtRetentionRachat]="data.mtRetentionRachat"
            [modeReglement]="data.modeReglement"
            [fromSimulation]="data.fromSimulation"
            [afficherStatut]="data.afficherStatut"
          />
        }
        @default {
          <app-details-transfert [operation]="operation" />
        }
      }
    }
    @if (data.opperDefined; as operation) {
      <app-details-operations-jyx [operation]="operation" [op]="data.ope" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OperationsComponent {
  readonly detail = input.required<OperationDetail>();
}
