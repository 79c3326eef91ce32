import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { SeuilPipe } from '../../shared/fonds/seuil/seuil.pipes';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { JourneyConfirmationComponent } from '../../shared/journey/journey-confirmation.component';
import { SharedModule } from '../../shared/shared.module';
import { type ArbitrageEnvoye, getPartsReduites } from './arbitrage-envoye';

/** The switch is recorded: whole, or reduced to the units that were still free. */
@Component({
  selector: 'app-arbitrage-synthese',
  imports: [AmountTextPipe, JourneyConfirmationComponent, SeuilPipe, SharedModule],
  template: `
    @let envoye = record();
    <app-confirmation
      heading="arbitrage#synthese.titre"
      text="arbitrage#synthese.suite"
      [outcome]="partsReduites() === undefined ? 'recorded' : 'reduced'"
      [reduction]="{
        key: 'arbitrage#synthese.reduit',
        interpolation: {
          parts: partsReduites() | format: 'nb_parts',
          partsDemandees: envoye.nbPartsDemande | format: 'nb_parts',
          montant: envoye.synthese.montantActuel | amountText,
          montantDemande: envoye.montantDemande | amountText,
        },
      }"
      [reference]="envoye.synthese.idOpeInd"
      [lines]="lines()"
      [total]="{ label: 'arbitrage#synthese.total', amount: envoye.synthese.montantActuel }"
    >
      @if (envoye.seuil; as seuil) {
        <p class="note">
          <app-icon name="info" />
          <trad key="arbitrage#synthese.seuil" [interpolation]="{ seuil: seuil | seuil }" />
        </p>
      }
      @if (email) {
        <p class="small quiet">
          <trad key="ui.component.accuse_reception.sent_to" [interpolation]="{ email }" />
        </p>
      }
    </app-confirmation>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArbitrageSyntheseComponent {
  readonly record = input.required<ArbitrageEnvoye>();

  protected readonly email = inject(APP_PROVIDER).individu?.individuProfilDto?.email;
  protected readonly partsReduites = computed(() => getPartsReduites(this.record()));
  protected readonly lines = computed(() =>
    [
      { label: 'arbitrage#accueil.entreprise', value: this.record().nomEntreprise },
      { label: 'arbitrage#resume.vendu', value: this.record().libelleSource },
    ].filter(({ value }) => value),
  );
}
