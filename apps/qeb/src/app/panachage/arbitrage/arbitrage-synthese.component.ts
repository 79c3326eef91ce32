import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { PanachagePerimetreEnum } from '@zuv/models';
import { CodeTextPipe } from '../../shared/glossim/code-text.pipe';
import { JourneyConfirmationComponent } from '../../shared/journey/journey-confirmation.component';
import type { SyntheseCompartiment } from './perimetre';

/** The switch is recorded, or the insurer has not carried it out. */
@Component({
  selector: 'app-contrat-arbitrage-synthese',
  imports: [CodeTextPipe, JourneyConfirmationComponent],
  template: `
    <app-confirmation
      [outcome]="isCancelled() ? 'failed' : 'recorded'"
      [heading]="isCancelled() ? 'panachage#synthese.annule' : 'arbitrage#synthese.titre'"
      [text]="text()"
      [reference]="record().referenceOperation"
      [lines]="[
        {
          label: 'versement#synthese.statut',
          value: record().statut | codeText: 'vuxo-core:operations#operation.statut.',
        },
        { label: 'versement#synthese.entreprise', value: record().nomEntreprise },
        { label: 'panachage#perimetre.libelle', value: 'panachage#perimetre.' + record().perimetre },
      ]"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArbitrageSyntheseComponent {
  readonly record = input.required<SyntheseCompartiment>();

  protected readonly isCancelled = computed(() => this.record().statut === 'ANNULE');
  protected readonly text = computed(() => {
    if (this.isCancelled()) return 'panachage#synthese.annule_texte';
    return this.record().perimetre === PanachagePerimetreEnum.FLUX
      ? 'panachage#synthese.flux'
      : 'arbitrage#synthese.suite';
  });
}
