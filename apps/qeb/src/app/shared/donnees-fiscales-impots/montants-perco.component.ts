import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Operation } from '@zuv/models';
import { montantsPerco } from '../../core/individu/donnees-fiscales/montants-fiscaux';
import { RecapLinesComponent } from '../journey/recap-lines.component';

/** The three sums of a year's operations. Needs the texts of "profil". */
@Component({
  selector: 'app-montants-perco',
  imports: [RecapLinesComponent],
  template: '<app-recap [lines]="lines()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MontantsPercoComponent {
  readonly operations = input.required<readonly Operation[]>();

  protected readonly lines = computed(() => {
    const { montantAbdNetPerco, congeCetVersPerco, vvPersonnelDed } = montantsPerco(this.operations());
    return [
      { label: 'profil#fiscal.perco.abondement', amount: montantAbdNetPerco },
      { label: 'profil#fiscal.perco.conges', amount: congeCetVersPerco },
      { label: 'profil#fiscal.perco.deductibles', amount: vvPersonnelDed },
    ];
  });
}
