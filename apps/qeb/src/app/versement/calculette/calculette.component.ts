import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toFixedNumber } from '@zuv/utils';
import { AmountFieldComponent } from '../../shared/forms/amount/amount-field.component';
import { Journey } from '../../shared/journey/journey';
import { RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';

/** The brackets of the income tax, in percent. */
const TAUX = [0, 11, 30, 41, 45];

/** An estimate of the tax that a deducted payment saves. */
@Component({
  selector: 'app-calculette',
  imports: [AmountFieldComponent, RecapLinesComponent, SharedModule, StepComponent],
  template: `
    <app-step
      question="versement#calculette.question"
      label="versement#retraite.reprendre"
      (next)="journey.previous()"
    >
      <section class="card spaced">
        <app-amount-field label="versement#calculette.montant" [(value)]="montant" />
        <fieldset>
          <legend><trad key="versement#calculette.taux" /></legend>
          <div class="seg seg-wide">
            @for (rate of rates; track rate) {
              <label>
                <input class="sr" type="radio" name="taux" (change)="taux.set(rate)" />
                {{ rate }}&nbsp;%
              </label>
            }
          </div>
        </fieldset>
        <app-recap role="status" [total]="{ label: 'versement#calculette.economie', amount: economie() }" />
        <p class="legal"><trad key="versement#calculette.estimation" /></p>
      </section>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalculetteComponent {
  protected readonly journey = inject(Journey);
  protected readonly rates = TAUX;
  protected readonly montant = signal<number | null>(null);
  protected readonly taux = signal<number | null>(null);
  protected readonly economie = computed(() => {
    const [montant, taux] = [this.montant(), this.taux()];
    return montant === null || taux === null ? null : toFixedNumber((montant * taux) / 100);
  });
}
