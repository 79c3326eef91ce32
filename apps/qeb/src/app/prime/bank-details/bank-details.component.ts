/*
 * Asks where the paid-out part of a bonus should go, with the amount and the cheque fee beside the
 * choice. The figures are read from the bonus provider once, on creation, and don't follow later
 * changes. The choice itself is left to the shared form.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReglementComponent } from '../../shared/individu/reglement/reglement.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { PRIME_PROVIDER } from '../prime.provider';

/** Where the part that is paid out goes. */
@Component({
  selector: 'app-bank-details',
  imports: [ReglementComponent, StepComponent],
  template: `
    <app-step question="prime#reglement.question" [summary]="summary" (next)="journey.next()">
      <app-reglement
        dialogTitle="prime#prime.bank.vir_account"
        [montant]="montant"
        [tarifCheque]="tarifCheque"
      />
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BankDetailsComponent {
  private readonly prime = inject(PRIME_PROVIDER);
  protected readonly journey = inject(Journey);

  protected readonly tarifCheque = this.prime.bulletin()?.optionsPaiement.tarifCheque;
  protected readonly montant = this.prime.bo()?.collected;
  /**
   * Must stay below montant, which it copies while the fields are being initialised. Without a
   * bo() the amount is undefined.
   */
  protected readonly summary: StepSummary = {
    title: 'shared#option_form.votre_choix',
    total: { label: 'shared#option_form.percevez', amount: this.montant },
  };
}
