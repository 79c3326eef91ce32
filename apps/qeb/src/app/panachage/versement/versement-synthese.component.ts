/*
 * Hands the record of a finished payment, and the ways back for a card, to the shared closing
 * page.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FinVersementComponent } from '../../shared/paiement/synthese/fin-versement.component';
import type { Synthese } from '../../shared/paiement/synthese/synthese';
import { routedNames } from '../compartiment/routed-compartiment';
import { retourCb } from './versement-compartiment';

/** The last page of a payment into a compartment. */
@Component({
  selector: 'app-contrat-versement-synthese',
  imports: [FinVersementComponent],
  template: '<app-fin-versement [record]="record()" [retour]="retour" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementSyntheseComponent {
  readonly record = input<Synthese>();

  /**
   * Built from the contract number and the compartment code in the address, so it doesn't need a
   * record, which is missing after a card payment.
   */
  protected readonly retour = retourCb(...routedNames());
}
