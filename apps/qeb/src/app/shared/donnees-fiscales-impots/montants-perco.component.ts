import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Operation } from '@zuv/models';
import { montantsPerco } from '../../core/individu/donnees-fiscales/montants-fiscaux';
import { SharedModule } from '../shared.module';

/** The three sums of a year's operations. Needs the texts of "profil". */
@Component({
  selector: 'app-montants-perco',
  imports: [SharedModule],
  template: `
    <dl class="recap">
      <div>
        <dt><trad key="profil#fiscal.perco.abondement" /></dt>
        <dd class="num">{{ sums().montantAbdNetPerco | format: 'amount' }}&nbsp;€</dd>
      </div>
      <div>
        <dt><trad key="profil#fiscal.perco.conges" /></dt>
        <dd class="num">{{ sums().congeCetVersPerco | format: 'amount' }}&nbsp;€</dd>
      </div>
      <div>
        <dt><trad key="profil#fiscal.perco.deductibles" /></dt>
        <dd class="num">{{ sums().vvPersonnelDed | format: 'amount' }}&nbsp;€</dd>
      </div>
    </dl>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MontantsPercoComponent {
  readonly operations = input.required<readonly Operation[]>();

  protected readonly sums = computed(() => montantsPerco(this.operations()));
}
