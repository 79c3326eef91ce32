import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { outputFromObservable, rxResource, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IbanFlux } from '@zuv/models';
import type { Observable } from 'rxjs';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import {
  accountOf,
  demandeOf,
  isDebitUsable,
  type MandatBdb,
} from '../../../core/individu/iban-change/comptes';
import { ComptesBancaires } from '../../../core/individu/iban-change/comptes-bancaires';
import { SharedModule } from '../../shared.module';
import { LoadedDirective } from '../../ui/loaded/loaded.directive';
import { demandeCancellation } from '../demande-en-cours/demande-cancellation';
import { bankDetails, type BankMoment, type MandatChange } from './bank-details';
import { IbanPrelevementJyxComponent } from './iban-prelevement-jyx.component';
import { IbanPrelevementComponent } from './iban-prelevement.component';
import { IbanVirementComponent } from './iban-virement.component';

/**
 * The bank details of a journey: the account, its pending change, and every dialog that changes or signs for it.
 *
 *     <app-compte-bancaire target="PREL" (validChange)="canDebit.set($event)" />
 */
@Component({
  selector: 'app-compte-bancaire',
  imports: [
    IbanPrelevementComponent,
    IbanPrelevementJyxComponent,
    IbanVirementComponent,
    LoadedDirective,
    SharedModule,
  ],
  template: `
    <glossim ns="profil" [templateRef]="content" />
    <ng-template #content>
      <section class="card">
        <h3>
          <trad [key]="target() === 'VIR' ? 'profil#banque.compte_VIR' : 'profil#banque.compte_PREL'" />
        </h3>
        <ng-container *appLoaded="dossier; let dossier; height: 120">
          @switch (target()) {
            @case ('VIR') {
              <app-iban-virement
                [individu]="dossier.individu"
                [dsIban]="dossier.demandes"
                (modifIban)="chain.change($event)"
                (cancelIban)="cancelDemande($event)"
              />
            }
            @case ('PREL') {
              <app-iban-prelevement
                [individu]="dossier.individu"
                [dsIban]="dossier.demandes"
                (addIban)="chain.change($event)"
                (modifIban)="chain.change($event)"
                (copieIban)="chain.copy($event)"
                (mandatSign)="chain.sign()"
                (seeMandat)="chain.seeMandat()"
                (cancelIban)="cancelDemande($event)"
              />
            }
            @case ('CONTRAT') {
              <app-iban-prelevement-jyx
                [individu]="dossier.individu"
                [dsIban]="dossier.demandes"
                [mandatBdb]="mandatBdb()"
                [flagSignature]="flagSignature()"
                (modifIban)="chain.change(debit)"
                (copieIban)="chain.copy($event)"
                (mandatSign)="chain.sign()"
                (seeMandat)="chain.seeMandat()"
              />
            }
          }
        </ng-container>
      </section>
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
    }
    h3 {
      margin-bottom: 12px;
    }
  `,
  // the browser would show the key of the title as a tooltip
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompteBancaireComponent {
  private readonly comptes = inject(ComptesBancaires);
  private readonly individu = toSignal(inject(APP_PROVIDER).getIndividu());

  /** The transfer account, the debit account, or the mandate of a contract. */
  readonly target = input.required<'VIR' | 'PREL' | 'CONTRAT'>();
  /** Key of the title of the dialog in which an account is entered. */
  readonly title = input<string>();
  /** Asks whether a new account serves for all operations. */
  readonly generalization = input(false);

  readonly mandatBdb = input<MandatBdb | null>();
  /** A new account is signed for, and goes to the insurer with the payment. */
  readonly flagSignature = input(false);
  /** The contract's creditor. */
  readonly tccpLibelle = input<string>();
  /** Sends the new account of a contract, and emits when it is accepted. */
  readonly saveMandat = input<(change: MandatChange) => Observable<unknown>>();

  /** A change or a signature was accepted. */
  readonly changed = output();
  readonly moment = output<BankMoment>();

  protected readonly debit = IbanFlux.PREL;
  protected readonly dossier = rxResource({ stream: () => this.comptes.getDossier() });
  private readonly loaded = computed(() => (this.dossier.hasValue() ? this.dossier.value() : undefined));

  /**
   * The account can serve: it is there, and a debit account is under a mandate. Where the pending changes can't be
   * loaded, the record that is held says so.
   */
  readonly valid = computed(() => {
    const individu = this.dossier.isLoading() ? undefined : this.individu();
    if (this.target() === 'CONTRAT') return !!this.mandatBdb()?.iban;
    return this.target() === 'PREL' ? isDebitUsable(individu) : !!accountOf(individu, IbanFlux.VIR)?.iban;
  });
  /** A new debit account waits for its approval. */
  readonly isDebitAwaited = computed(() => !!demandeOf(this.loaded()?.demandes, IbanFlux.PREL)?.state);
  readonly validChange = outputFromObservable(toObservable(this.valid));

  protected readonly cancelDemande = demandeCancellation();
  protected readonly chain = bankDetails({
    dossier: this.loaded,
    title: this.title,
    generalization: this.generalization,
    contract: () => {
      const save = this.saveMandat();
      return save && { mandat: this.mandatBdb(), tccpLibelle: this.tccpLibelle(), save };
    },
    tell: moment => {
      this.moment.emit(moment);
      if (moment === 'accepted' || moment === 'signed') this.changed.emit();
    },
  });
}
