import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IbanFlux, type Individu } from '@zuv/models';
import type { DemandesByKind } from '../../../core/demandes-service/demandes-service.model';
import { accountOf } from '../../../core/individu/iban-change/comptes';
import { SharedModule } from '../../shared.module';
import { DemandeEnCoursComponent } from '../demande-en-cours/demande-en-cours.component';
import { IbanComponent } from './iban.component';

/** The account that the saver is paid on, with its pending change. The host opens the dialogs. */
@Component({
  selector: 'app-iban-virement',
  imports: [DemandeEnCoursComponent, IbanComponent, SharedModule],
  template: `
    @let demande = dsIban().ibanVirement;
    @if (account(); as account) {
      <app-iban [ibanDto]="account" />
    } @else if (!demande?.state) {
      <p class="small quiet"><trad key="profil#banque.aucun_VIR" /></p>
    }
    <app-demande-en-cours
      inJourney
      [text]="'profil#ui.page.profil.donnees_bancaires.alerte.virement_etat' + demande?.state"
      [demande]="demande"
      (cancel)="cancelIban.emit($event)"
    />
    @if (!demande?.state) {
      <div class="buttons">
        <button
          type="button"
          class="btn"
          [appCloneurPerm]="['individuOperation.valider']"
          (click)="modifIban.emit(flux)"
        >
          <trad [key]="account()?.iban ? 'profil#banque.modifier' : 'profil#banque.ajouter'" />
          <app-icon class="i-s" name="arrow_simple_next" />
        </button>
      </div>
    }
  `,
  styleUrl: './account-panel.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IbanVirementComponent {
  readonly individu = input.required<Individu>();
  readonly dsIban = input.required<DemandesByKind>();

  readonly modifIban = output<IbanFlux>();
  /** With the identifier of the pending request. */
  readonly cancelIban = output<string>();

  protected readonly flux = IbanFlux.VIR;
  protected readonly account = computed(() => accountOf(this.individu(), IbanFlux.VIR));
}
