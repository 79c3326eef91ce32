import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ComptesBancaires } from '../../../core/individu/iban-change/comptes-bancaires';
import { isNPAI } from '../../../core/individu/individu.model';
import { SharedModule } from '../../shared.module';
import { LoadedDirective } from '../../ui/loaded/loaded.directive';
import { AddressComponent } from './address.component';

/** Where a cheque would go: the saver's address, and what makes it doubtful. */
@Component({
  selector: 'app-adresse-destinataire',
  imports: [AddressComponent, LoadedDirective, SharedModule],
  template: `
    <glossim ns="profil" [templateRef]="content" />
    <ng-template #content>
      <ng-container *appLoaded="dossier; let dossier; height: 72">
        <app-address [address]="dossier.individu.adressePrincipaleDto" />
        @let isKnown = !!dossier.individu.adressePrincipaleDto?.ville;
        @if (dossier.demandes.adresseIndividu?.state; as state) {
          <p class="note note-warning">
            <app-icon name="warning-alert" />
            <trad
              [key]="
                isKnown
                  ? 'profil#adresse.en_cours'
                  : 'profil#ui.page.profil.mes_coordonnees.alerte_postale_' + state
              "
            />
          </p>
        } @else if (!isKnown) {
          <p class="note note-warning">
            <app-icon name="danger" />
            <trad key="profil#adresse.absente" />
          </p>
        } @else if (isNPAI(dossier.individu)) {
          <p class="note note-warning">
            <app-icon name="danger" />
            <trad key="profil#adresse.npai_journey" />
          </p>
        }
      </ng-container>
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
    }
    .note {
      margin-top: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdresseDestinataireComponent {
  private readonly comptes = inject(ComptesBancaires);

  protected readonly dossier = rxResource({ stream: () => this.comptes.getDossier() });
  protected readonly isNPAI = isNPAI;
}
