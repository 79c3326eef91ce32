/*
 * Turns the recorded operation, received as a required input, into a confirmation with its
 * reference, its return date and a list of lines. The date of entry comes first, and the amounts
 * follow in a fixed order.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { SyntheseAmed } from '@zuv/models';
import { JourneyConfirmationComponent } from '../../shared/journey/journey-confirmation.component';
import { FormatPipe } from '../../shared/pipes/format.pipe';

/** The choice as the back end has recorded it. */
@Component({
  selector: 'app-amed-synthese',
  imports: [JourneyConfirmationComponent, FormatPipe],
  template: `
    <app-confirmation
      heading="shared#option_form.enregistre"
      [text]="{
        key: 'amed#synthese.texte',
        interpolation: { date: record().dateLimiteRetourBO | format: 'date' },
      }"
      [reference]="record().referenceOp"
      [lines]="[{ label: 'amed#synthese.date', value: record().dateSaisie | format: 'date' }, ...lines()]"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmedSyntheseComponent {
  readonly record = input.required<SyntheseAmed>();

  /**
   * Recomputed when another record comes in. Amounts that are 0 or absent are left out: 500 for
   * `montantRachat`, 0 for `montantMaintien` and nothing for the other two give a single line. The
   * order of the array is the order on the page.
   */
  protected readonly lines = computed(() => {
    const { montantRachat, montantMaintien, montantReblocage, montantArbitrage } = this.record();
    return [
      { label: 'amed#synthese.rachat', amount: montantRachat },
      { label: 'amed#synthese.maintien', amount: montantMaintien },
      { label: 'amed#synthese.reblocage', amount: montantReblocage },
      { label: 'amed#synthese.arbitrage', amount: montantArbitrage },
    ].filter(({ amount }) => amount);
  });
}
