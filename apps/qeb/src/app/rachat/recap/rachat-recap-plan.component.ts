import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { Journey } from '../../shared/journey/journey';
import { RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { SharedModule } from '../../shared/shared.module';
import type { PlanRecap } from '../calculs/recap';
import { RachatPlanCardComponent } from '../widgets/rachat-plan-card.component';

/** What is sold in one plan, with the dates of the funds that aren't valued daily. */
@Component({
  selector: 'app-recap-plan',
  imports: [AmountTextPipe, RachatPlanCardComponent, RecapLinesComponent, SharedModule],
  template: `
    <app-plan-card [plan]="plan()" [among]="among()">
      <button
        end
        type="button"
        class="btn btn-text"
        (click)="journey.go('saisie-detail', { code: plan().codeDispositifMetier })"
      >
        <trad key="rachat#recap.modifier" />
        <span class="sr">{{ plan().libelleDispositifMetier }}</span>
      </button>
      <table class="funds funds-slim">
        <thead>
          <tr>
            <th><trad key="rachat#fonds" /></th>
            <th><trad key="rachat#recap.brut" /></th>
          </tr>
        </thead>
        <tbody>
          @for (ligne of plan().lignes; track $index) {
            <tr>
              <td>
                {{ ligne.libelleFonds }}
                @if (ligne.naturePoche) {
                  <small>{{ ligne.naturePoche | codeText: 'ui.label.nature_poche.' }}</small>
                }
                @if (ligne.dateVlExecution) {
                  <small>
                    <trad
                      [key]="
                        'ui.component.fiche_fond.info_vl_rachat' + (ligne.dateDenouement ? '' : '_vl_only')
                      "
                      [interpolation]="{
                        dateVlExecution: ligne.dateVlExecution | format: 'date',
                        dateDenouement: ligne.dateDenouement | format: 'date',
                      }"
                    />
                  </small>
                }
              </td>
              <td>
                {{ ligne.montant | amountText }}
                <small>
                  <trad
                    key="ui.component.liste_avoirs.parts"
                    [interpolation]="{ parts: ligne.nbParts | format: 'nb_parts' }"
                  />
                </small>
              </td>
            </tr>
          }
        </tbody>
      </table>
      <app-recap [total]="{ label: 'rachat#saisie.retire', amount: plan().totalDispositif }" />
    </app-plan-card>
  `,
  styles: '.btn { margin-inline-end: calc(-1 * var(--qeb-3)); } td { vertical-align: top; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatRecapPlanComponent {
  protected readonly journey = inject(Journey);

  readonly plan = input.required<PlanRecap>();
  readonly among = input.required<readonly PlanRecap[]>();
}
