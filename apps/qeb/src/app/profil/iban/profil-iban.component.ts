/*
 * Shows the transfer account and the debit account side by side with the change pending on each,
 * and leaves every action to the parent through outputs. One computed list joins the account, the
 * pending request, the button to show and a possible copy for each use, and the template only
 * renders it.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IbanFlux, type Individu } from '@zuv/models';
import { type DemandesByKind, DemandeState } from '../../core/demandes-service/demandes-service.model';
import { accountOf, copyFrom, type DataIban, demandeOf } from '../../core/individu/iban-change/comptes';
import { DemandeEnCoursComponent } from '../../shared/individu/demande-en-cours/demande-en-cours.component';
import { IbanComponent } from '../../shared/individu/iban-change/iban.component';
import { SharedModule } from '../../shared/shared.module';
import { DatumComponent } from '../frame/datum.component';

/**
 * The order here is the order on screen. `alert` is the part of the translation key that stands
 * before the state of the pending request.
 */
const USES = [
  { flux: IbanFlux.VIR, alert: 'virement_etat' },
  { flux: IbanFlux.PREL, alert: 'prelevement_etat' },
];

/** The account of each use, with its pending change. */
@Component({
  selector: 'app-profil-iban',
  imports: [DatumComponent, DemandeEnCoursComponent, IbanComponent, SharedModule],
  template: `
    @for (use of uses(); track use.flux) {
      <app-datum
        [label]="'profil#banque.usage.' + use.flux"
        [action]="use.action"
        (press)="modifIban.emit(use.flux)"
      >
        @if (use.account; as account) {
          <app-iban [ibanDto]="account" />
        } @else {
          -
        }
        <app-demande-en-cours
          more
          [demande]="use.demande"
          [text]="'profil#ui.page.profil.donnees_bancaires.alerte.' + use.alert + use.demande?.state"
          (cancel)="cancelIban.emit($event)"
        />
        @if (use.copy; as copy) {
          <button
            more
            type="button"
            class="go"
            [appCloneurPerm]="['individuOperation.valider']"
            (click)="copieIban.emit(copy)"
          >
            <trad [key]="'profil#banque.aussi.' + use.flux" />
            <app-icon class="i-s" name="arrow_simple_next" />
          </button>
        }
      </app-datum>
    }
  `,
  styles: `
    .go {
      justify-self: start;
      margin-block: -12px;
      padding: 0;
      border: 0;
      background: none;
      text-align: start;
      cursor: pointer;
    }
  `,
  host: { class: 'card list' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilIbanComponent {
  readonly individu = input.required<Individu>();
  readonly dsIban = input.required<DemandesByKind>();

  /** To add the account of that use, or to change it. */
  readonly modifIban = output<IbanFlux>();
  /**
   * Emits what copyFrom found for that use; the button for it shows only when there is something
   * to copy.
   */
  readonly copieIban = output<DataIban>();
  readonly cancelIban = output<string>();

  protected readonly uses = computed(() =>
    USES.map(use => {
      const account = accountOf(this.individu(), use.flux);
      const demande = demandeOf(this.dsIban(), use.flux);
      // With an account already there, a transfer account can always be "changed", but a debit
      // account only while no request is pending on it. So with an IBAN and a pending request that
      // isn't at the back office, VIR offers "modifier" and PREL "ajouter".
      const isChange = !!account?.iban && (use.flux === IbanFlux.VIR || !demande?.state);
      // False while the back office holds the request, and a false action makes the line show no
      // button. Without any request the test passes, so the button is there.
      const action =
        demande?.state !== DemandeState.BACK_OFFICE && (isChange ? 'profil#modifier' : 'profil#ajouter');
      return { ...use, account, demande, action, copy: copyFrom(use.flux, this.individu(), this.dsIban()) };
    }),
  );
}
