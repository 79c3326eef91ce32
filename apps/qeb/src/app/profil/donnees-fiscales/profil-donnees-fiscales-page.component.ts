import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { Individu } from '@zuv/models';
import { combineLatest } from 'rxjs';
import { ErrorIndividuEnum } from '../../core/error-handler/error-codes';
import { profileDialogs } from '../../shared/individu/profile-update-dialog/profile-dialogs';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { DatumComponent } from '../frame/datum.component';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { profilTags } from '../frame/profil-tags';
import { ProfilProviderImpl } from '../profil-provider.impl';
import { ProfilDonneesFiscalesImpotComponent } from './profil-donnees-fiscales-impot.component';

const RESIDENCES: Record<string, string> = { NRES: 'etranger', RESCEE: 'etranger', RESNS: 'france' };

/** Where the saver pays his taxes, and what he has to declare. */
@Component({
  selector: 'app-profil-donnees-fiscales-page',
  imports: [
    DatumComponent,
    LoadedDirective,
    ProfilDonneesFiscalesImpotComponent,
    ProfilPageComponent,
    SharedModule,
  ],
  template: `
    <app-profil-page>
      <ng-container *appLoaded="page; let page; height: 480">
        <div class="card list">
          <app-datum
            label="profil#fiscal.residence.titre"
            action="profil#modifier"
            (press)="openPaysFiscalModal()"
          >
            <trad [key]="residenceOf(page.individu)" />
          </app-datum>
          @if (page.activations.ofac && page.individu.individuFiscaliteDto?.codePaysFiscalDeclare; as code) {
            <app-datum label="profil#fiscal.pays_declare">
              <glossim ns="profil,vuxo-core:country" [templateRef]="country" />
              <ng-template #country>{{ code | codeText: 'vuxo-core:country#code.' }}</ng-template>
            </app-datum>
          }
        </div>
        <app-profil-donnees-fiscales-impot
          [individu]="page.individu"
          [donneesFiscalesCommunes]="page.activations.pageFiscaleCommune"
        />
      </ng-container>
    </app-profil-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilDonneesFiscalesPageComponent {
  private readonly profil = inject(ProfilProviderImpl);
  private readonly tags = profilTags();
  private readonly dialogs = profileDialogs(ErrorIndividuEnum.UPDATE_PAYS_FISCAL_ERROR);

  protected readonly page = rxResource({
    stream: () =>
      combineLatest({ individu: this.profil.getIndividu(), activations: this.profil.getActivations() }),
  });

  protected residenceOf({ individuFiscaliteDto }: Individu): string {
    return `profil#fiscal.residence.${RESIDENCES[individuFiscaliteDto?.residenceFiscale ?? ''] ?? 'inconnue'}`;
  }

  protected openPaysFiscalModal(): void {
    const updatePaysFiscal = (codePays: string) =>
      this.dialogs.send(
        () => this.profil.updatePaysFiscal(codePays),
        () => this.tags.accepted('pays'),
      );
    this.tags.form('pays');
    this.dialogs.open({
      dialog: 'paysFiscalModal',
      title: 'profil#ui.page.profil.donnees_fiscales.maj_pays_fiscal',
      events: { updatePaysFiscal },
    });
  }
}
