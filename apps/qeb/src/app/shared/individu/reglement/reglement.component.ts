import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { IbanFlux } from '@zuv/models';
import { getArrondis } from '@zuv/utils';
import { accountOf } from '../../../core/individu/iban-change/comptes';
import { ComptesBancaires } from '../../../core/individu/iban-change/comptes-bancaires';
import { AmountTextPipe } from '../../forms/amount/amount-text.pipe';
import { SharedModule } from '../../shared.module';
import { LoadedDirective } from '../../ui/loaded/loaded.directive';
import { AdresseDestinataireComponent } from '../address/adresse-destinataire.component';
import { CompteBancaireComponent } from '../iban-change/compte-bancaire.component';
import { IbanComponent } from '../iban-change/iban.component';

/**
 * Where money that the saver takes is paid: on his transfer account, or without one by cheque to his address.
 * On its own step the account can be changed; a recap only shows it.
 */
@Component({
  selector: 'app-reglement',
  imports: [
    AdresseDestinataireComponent,
    AmountTextPipe,
    CompteBancaireComponent,
    IbanComponent,
    LoadedDirective,
    SharedModule,
  ],
  templateUrl: './reglement.component.html',
  styles: `
    :host {
      display: contents;
    }
    .spaced {
      gap: var(--qeb-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReglementComponent {
  private readonly comptes = inject(ComptesBancaires);

  readonly recap = input(false);
  /** What he takes. */
  readonly montant = input<number>();
  readonly tarifCheque = input<number>();
  /** Key of the title of the dialog in which an account is entered. */
  readonly dialogTitle = input<string>();

  protected readonly dossier = rxResource({ stream: () => this.comptes.getDossier() });
  protected readonly ibanDto = computed(() =>
    this.dossier.hasValue() ? accountOf(this.dossier.value().individu, IbanFlux.VIR) : undefined,
  );
  /** A new account may still be approved in time. */
  protected readonly isAccountAwaited = computed(
    () => this.dossier.hasValue() && !!this.dossier.value().demandes.ibanVirement?.state,
  );
  /** What is left of it after the fee. Undefined without a fee, and where a transfer is possible. */
  readonly montantCheque = computed(() => {
    const tarif = this.tarifCheque();
    if (!tarif || !this.dossier.hasValue() || this.ibanDto() || this.isAccountAwaited()) return undefined;
    return Math.max(getArrondis((this.montant() ?? 0) - tarif, 2), 0);
  });
}
