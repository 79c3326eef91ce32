import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IbanFlux, type Individu } from '@zuv/models';
import type { DemandesByKind } from '../../../core/demandes-service/demandes-service.model';
import { accountOf, copyFrom, type DataIban } from '../../../core/individu/iban-change/comptes';
import { SharedModule } from '../../shared.module';
import { DemandeEnCoursComponent } from '../demande-en-cours/demande-en-cours.component';
import { IbanComponent } from './iban.component';

/** The account that the saver pays from, with its mandate and its pending change. The host opens the dialogs. */
@Component({
  selector: 'app-iban-prelevement',
  imports: [DemandeEnCoursComponent, IbanComponent, SharedModule],
  template: `
    @let account = ibanDtoPrelevement();
    @let demande = dsIban().ibanPrelevement;
    @if (account) {
      <app-iban [ibanDto]="account" />
      @if (account.mandatDto; as mandat) {
        <p class="small quiet">
          <trad
            [key]="mandat.dtSignature ? 'profil#banque.mandat.signe_le' : 'profil#banque.mandat.signe'"
            [interpolation]="{ date: mandat.dtSignature | format: 'date' }"
          />
        </p>
      } @else if (account.iban && !demande?.state) {
        <p class="note note-warning">
          <app-icon name="danger" />
          <trad key="profil#banque.mandat.a_signer" />
        </p>
      }
    } @else if (!demande?.state) {
      <p>-</p>
      <p class="small quiet"><trad key="profil#banque.aucun_PREL" /></p>
    }
    <app-demande-en-cours
      inJourney
      [text]="'profil#ui.page.profil.donnees_bancaires.alerte.prelevement_etat' + demande?.state"
      [demande]="demande"
      (cancel)="cancelIban.emit($event)"
    />
    @if (!demande?.state) {
      <div class="buttons">
        @if (account?.iban) {
          @if (account?.mandatDto) {
            <button type="button" class="btn" (click)="seeMandat.emit()">
              <trad key="profil#banque.mandat.voir" />
            </button>
          } @else {
            <button type="button" class="btn" [appCloneurPerm]="right" (click)="mandatSign.emit()">
              <trad key="profil#banque.mandat.signer" />
            </button>
          }
          <button type="button" class="btn" [appCloneurPerm]="right" (click)="modifIban.emit(flux)">
            <trad key="profil#banque.modifier" />
            <app-icon class="i-s" name="arrow_simple_next" />
          </button>
        } @else {
          <button type="button" class="btn" [appCloneurPerm]="right" (click)="addIban.emit(flux)">
            <trad key="profil#banque.ajouter" />
            <app-icon class="i-s" name="arrow_simple_next" />
          </button>
        }
        @if (copy(); as copy) {
          <button type="button" class="btn btn-text" [appCloneurPerm]="right" (click)="copieIban.emit(copy)">
            <trad key="profil#banque.utiliser_VIR" />
          </button>
        }
      </div>
    }
  `,
  styleUrl: './account-panel.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IbanPrelevementComponent {
  readonly individu = input.required<Individu>();
  readonly dsIban = input.required<DemandesByKind>();

  readonly copieIban = output<DataIban>();
  readonly modifIban = output<IbanFlux>();
  readonly addIban = output<IbanFlux>();
  /** With the identifier of the pending request. */
  readonly cancelIban = output<string>();
  readonly mandatSign = output();
  readonly seeMandat = output();

  protected readonly flux = IbanFlux.PREL;
  protected readonly right = ['individuOperation.valider'];
  protected readonly ibanDtoPrelevement = computed(() => accountOf(this.individu(), IbanFlux.PREL));
  protected readonly copy = computed(() => copyFrom(IbanFlux.VIR, this.individu(), this.dsIban()));
}
