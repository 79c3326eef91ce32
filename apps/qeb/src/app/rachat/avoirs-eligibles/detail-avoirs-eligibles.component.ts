import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { SharedModule } from '../../shared/shared.module';
import { RachatDetailNonEligibleComponent } from '../blocages/rachat-detail-non-eligible.component';
import { mtEligibleOf, type PlanRachetable } from '../calculs/plans';
import { blocagesOf } from '../calculs/situation';

/** A plan's eligible savings fund by fund, and what is left out; folded at first. */
@Component({
  selector: 'app-detail-avoirs-eligibles',
  imports: [AmountTextPipe, RachatDetailNonEligibleComponent, SharedModule],
  template: `
    <details class="fold">
      <summary>
        <trad key="rachat#eligibles.detail" />
        <app-icon name="arrow_simple_down" />
      </summary>
      <table class="funds funds-slim">
        <thead>
          <tr>
            <th><trad key="rachat#fonds" /></th>
            <th><trad key="rachat#disponible" /></th>
            <th><trad key="rachat#indisponible" /></th>
          </tr>
        </thead>
        <tbody>
          @for (part of dispositif().parts; track part.idDispositif) {
            @for (fond of part.fonds; track fond.idFonds) {
              <tr>
                <td>
                  {{ fond.libelleFonds }}
                  @if (part.flagDeployePacte) {
                    <small>{{ part.naturePoche | codeText: 'ui.label.nature_poche.' }}</small>
                  }
                </td>
                <td>{{ fond.mtBrutDispo | amountText }}</td>
                <td>{{ fond.mtBrutIndispo | amountText }}</td>
              </tr>
            }
          }
        </tbody>
      </table>
      <app-rachat-detail-non-eligible
        [mtNonEligible]="dispositif().mtNonEligible ?? 0"
        [dispositif]="blocageOnly()"
        [mtEligible]="mtEligibleOf(dispositif())"
      />
    </details>
  `,
  styles: ':host { display: block; margin-block: var(--qeb-4) calc(-1 * var(--qeb-3)); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailAvoirsEligiblesComponent {
  readonly dispositif = input.required<PlanRachetable>();

  protected readonly mtEligibleOf = mtEligibleOf;
  protected readonly blocageOnly = computed(() => blocagesOf(this.dispositif().parts));
}
