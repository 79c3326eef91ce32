/*
 * Derives one state from the contract's mandate and lets it choose the message and the buttons. An
 * active mandate can be viewed, a missing one can be signed for if there is an account, and a
 * waiting one offers no button at all. Clicks only emit; nothing is changed here. The saver's
 * transfer account is offered as a replacement only while the mandate is missing.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IbanFlux, type Individu, StatutMandat } from '@zuv/models';
import type { DemandesByKind } from '../../../core/demandes-service/demandes-service.model';
import {
  accountOf,
  copyFrom,
  type DataIban,
  type MandatBdb,
} from '../../../core/individu/iban-change/comptes';
import { SharedModule } from '../../shared.module';
import { IbanComponent } from './iban.component';

/** The account that an insurer debits for a contract, and the state of its mandate. The host opens the dialogs. */
@Component({
  selector: 'app-iban-prelevement-jyx',
  imports: [IbanComponent, SharedModule],
  template: `
    @if (mandatBdb()?.iban) {
      <app-iban-jyx [ibanDto]="mandatBdb()" />
    }
    @switch (state()) {
      @case ('active') {
        <p class="small quiet"><trad key="profil#banque.contrat.actif" /></p>
      }
      @case ('signed') {
        <p class="note note-success">
          <app-icon name="done" />
          <trad key="profil#banque.contrat.signe" />
        </p>
      }
      @case ('waiting') {
        <p class="note">
          <app-icon name="clock" />
          <trad key="profil#banque.contrat.en_attente" />
        </p>
      }
      @default {
        <p class="note note-warning">
          <app-icon name="danger" />
          <trad key="profil#banque.contrat.aucun" />
        </p>
      }
    }
    <div class="buttons">
      @if (state() === 'active') {
        <button type="button" class="btn" (click)="seeMandat.emit()">
          <trad key="profil#banque.mandat.voir" />
        </button>
      } @else if (state() === 'missing' && mandatBdb()?.iban) {
        <button type="button" class="btn" [appCloneurPerm]="right" (click)="mandatSign.emit()">
          <trad key="profil#banque.mandat.signer" />
        </button>
      }
      @if (state() !== 'waiting') {
        <button type="button" class="btn" [appCloneurPerm]="right" (click)="modifIban.emit()">
          <trad [key]="mandatBdb()?.iban ? 'profil#banque.modifier' : 'profil#banque.ajouter'" />
          <app-icon class="i-s" name="arrow_simple_next" />
        </button>
      }
      @if (state() === 'missing' && copy(); as copy) {
        <button type="button" class="btn btn-text" [appCloneurPerm]="right" (click)="copieIban.emit(copy)">
          <trad key="profil#banque.utiliser_VIR" />
        </button>
      }
    </div>
  `,
  styleUrl: './account-panel.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IbanPrelevementJyxComponent {
  readonly individu = input.required<Individu>();
  readonly dsIban = input.required<DemandesByKind>();
  readonly mandatBdb = input<MandatBdb | null>();
  /** A new account is signed for, and goes to the insurer with the payment. */
  readonly flagSignature = input(false);

  readonly copieIban = output<DataIban>();
  readonly modifIban = output();
  readonly mandatSign = output();
  readonly seeMandat = output();

  /**
   * Guards the buttons that change or sign something; viewing the mandate goes without it.
   */
  protected readonly right = ['individuOperation.valider'];
  /**
   * The order of the tests matters. Without an IBAN the state is `missing`, whatever the status
   * says. `ACT` wins over `flagSignature`, and the flag wins over `ATT`: a mandate in `ATT` is
   * `signed` with the flag and `waiting` without it. Any other status falls back to `missing`.
   */
  protected readonly state = computed(() => {
    const mandat = this.mandatBdb();
    if (!mandat?.iban) return 'missing';
    if (mandat.codeStatutMandat === StatutMandat.ACT) return 'active';
    if (this.flagSignature()) return 'signed';
    return mandat.codeStatutMandat === StatutMandat.ATT ? 'waiting' : 'missing';
  });
  /** The contract's account takes the place of the saver's own debit account. */
  protected readonly copy = computed(() => {
    // Undefined hides the copy button: there is no transfer account, or the contract already uses
    // the same IBAN.
    const transfer = accountOf(this.individu(), IbanFlux.VIR);
    if (!transfer || transfer.iban === this.mandatBdb()?.iban) return undefined;
    // The list given here holds the transfer account alone, so the saver's own debit account plays
    // no part in the copy.
    return copyFrom(IbanFlux.VIR, { ibanDto: [transfer] }, this.dsIban());
  });
}
