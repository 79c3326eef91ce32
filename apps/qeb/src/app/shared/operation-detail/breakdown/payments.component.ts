import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { reglementEntreprise } from '../../../core/operation/operation-facts';
import type { OperationAffichee } from '../../../core/operation/operation.model';
import { AmountTextPipe } from '../../forms/amount/amount-text.pipe';
import { SharedModule } from '../../shared.module';
import { goesOut, hasAccount, isPaidToThirdParty, reglementsAggreges } from './payments';

/** How the money of an operation came in or goes out. */
@Component({
  selector: 'app-payments',
  imports: [AmountTextPipe, SharedModule],
  template: `
    @if (isTiers()) {
      <section class="stack">
        <h2><trad key="journal#ui.page.journal.op.reglement" /></h2>
        <p class="note">
          <app-icon name="rib_notaire" />
          <trad key="journal#ui.page.journal.op.reglement_tiers" />
        </p>
      </section>
    } @else if (reglements().length) {
      <section class="stack">
        <h2><trad [key]="'journal#ui.page.journal.op.' + title()" /></h2>
        <dl class="recap lines">
          @for (reglement of reglements(); track $index) {
            <div>
              <dt>
                {{ reglement.type | codeText: 'journal#ui.page.journal.op.reglement.' }}
                @if (hasAccount(reglement.type)) {
                  @if (reglement.bban) {
                    <small class="account">{{ reglement.iso }}{{ reglement.bban }}</small>
                  } @else {
                    <small><trad key="journal#ui.page.journal.op.compte_en_validation" /></small>
                  }
                }
              </dt>
              <dd class="num">{{ reglement.montant | amountText }}</dd>
            </div>
          }
        </dl>
      </section>
    }
  `,
  styles: '.account { overflow-wrap: anywhere; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentsComponent {
  readonly oi = input.required<OperationAffichee>();
  readonly modeReglement = input<string | null>();

  protected readonly hasAccount = hasAccount;
  protected readonly isTiers = computed(() => isPaidToThirdParty(this.oi(), this.modeReglement()));
  protected readonly reglements = computed(() => reglementsAggreges(this.oi()));
  protected readonly title = computed(() => {
    const reglements = this.reglements();
    if (reglementEntreprise(reglements).isFullEntPay) return 'reglement_entreprise';
    return reglements.length === 1 && !goesOut(reglements[0]?.type) ? 'paiement' : 'reglement';
  });
}
