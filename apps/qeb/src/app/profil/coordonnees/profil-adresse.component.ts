import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { Individu } from '@zuv/models';
import { type DemandeObj, DemandeState } from '../../core/demandes-service/demandes-service.model';
import { isNPAI } from '../../core/individu/individu.model';
import { addressLines } from '../../shared/individu/address/address.component';
import { DemandeEnCoursComponent } from '../../shared/individu/demande-en-cours/demande-en-cours.component';
import { SharedModule } from '../../shared/shared.module';
import { DatumComponent } from '../frame/datum.component';

/** An address abroad has no postal code of its own. */
export const isAbroad = (address: Individu['adressePrincipaleDto']): boolean =>
  !address?.codePostal && (address?.paysIso3 || 'FRA') !== 'FRA';

/** The saver's postal address, with its pending change. */
@Component({
  selector: 'app-profil-adresse',
  imports: [DatumComponent, DemandeEnCoursComponent, SharedModule],
  template: `
    <app-datum
      label="profil#ui.page.profil.mes_coordonnees.adr_postale"
      [action]="action()"
      (press)="modifAdressPostale.emit()"
    >
      @for (line of lines(); track $index) {
        <p>{{ line }}</p>
      } @empty {
        -
      }
      <ng-container ngProjectAs="[more]">
        <app-demande-en-cours
          [demande]="dSAdressIndiv()"
          [text]="'profil#ui.page.profil.mes_coordonnees.alerte_postale_' + dSAdressIndiv()?.state"
          (cancel)="cancelDemande.emit($event)"
        />
        @if (isWithheld()) {
          <p class="small quiet"><trad key="profil#adresse.par_entreprise" /></p>
        }
        @if (isReturned()) {
          <p class="note note-danger">
            <app-icon name="danger" />
            <trad key="profil#adresse.npai" />
          </p>
          <div class="acts">
            <button
              type="button"
              class="btn"
              [appCloneurPerm]="['individuOperation.valider']"
              [attr.aria-busy]="pending()"
              (click)="confirmAdress.emit()"
            >
              <trad key="profil#adresse.confirmer" />
            </button>
          </div>
        }
      </ng-container>
    </app-datum>
  `,
  host: { class: 'card list' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilAdresseComponent {
  readonly individu = input.required<Individu>();
  readonly dSAdressIndiv = input<DemandeObj>();
  /** The company lets its employees abroad change their address online. */
  readonly flagInternetModifAdr = input(false);
  readonly pending = input(false);

  readonly modifAdressPostale = output();
  readonly confirmAdress = output();
  readonly cancelDemande = output<string>();

  private readonly address = computed(() => this.individu().adressePrincipaleDto);
  private readonly isAbroad = computed(() => isAbroad(this.address()));
  private readonly isKnown = computed(() => !!this.address()?.codePostal || this.isAbroad());

  protected readonly lines = computed(() => {
    const address = this.address();
    return address ? addressLines(address) : [];
  });
  protected readonly isWithheld = computed(() => this.isAbroad() && !this.flagInternetModifAdr());
  /** Once he has given a new address, nothing asks for one. */
  protected readonly isReturned = computed(
    () => this.isKnown() && isNPAI(this.individu()) && !this.dSAdressIndiv()?.state,
  );
  protected readonly action = computed(() => {
    if (this.isWithheld() || this.dSAdressIndiv()?.state === DemandeState.BACK_OFFICE) return null;
    return this.isKnown() ? 'profil#modifier' : 'profil#ajouter';
  });
}
