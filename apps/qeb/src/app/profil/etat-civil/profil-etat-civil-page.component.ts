import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ConfirmOperationEnum, type Individu, MotifModification } from '@zuv/models';
import { DemandeServiceEnum } from '../../core/demandes-service/demandes-service.model';
import { ErrorIndividuEnum } from '../../core/error-handler/error-codes';
import { demandeCancellation } from '../../shared/individu/demande-en-cours/demande-cancellation';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { profilTags } from '../frame/profil-tags';
import { provedChanges } from '../frame/proved-changes';
import { ProfilProviderImpl } from '../profil-provider.impl';
import { ProfilEtatCivilComponent } from './profil-etat-civil.component';

/** Who the saver is. */
@Component({
  selector: 'app-profil-etat-civil-page',
  imports: [LoadedDirective, ProfilEtatCivilComponent, ProfilPageComponent],
  template: `
    <app-profil-page>
      <app-profil-etat-civil
        *appLoaded="page; let page; height: 480"
        [individu]="page.dossier.individu"
        [demandes]="page.dossier.demandes"
        [activations]="page.activations"
        [salaries]="page.salaries"
        (modifierDonnees)="openModal($event, page.dossier.individu, page.activations.majNom)"
        (cancelDS)="cancelDS($event)"
      />
    </app-profil-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilEtatCivilPageComponent {
  private readonly profil = inject(ProfilProviderImpl);
  private readonly tags = profilTags();
  private readonly dialogs = provedChanges(
    ErrorIndividuEnum.ETAT_CIVIL_ERROR,
    ErrorIndividuEnum.DONNEES_FISCALES_ERROR,
  );

  protected readonly cancelDS = demandeCancellation();
  protected readonly page = rxResource({ stream: () => this.profil.getSituation() });

  protected openModal(kind: DemandeServiceEnum, individu: Individu, flagMajNom: boolean): void {
    if (kind === DemandeServiceEnum.ETAT_CIVIL) this.openCiviliteModal(individu, flagMajNom);
    else this.openOfacModal();
  }

  private openCiviliteModal(currentData: Individu, flagMajNom: boolean): void {
    const tag = 'mon_etat_civil';
    this.tags.form(tag);
    this.dialogs.enter({
      kind: ConfirmOperationEnum.MAJ_ETAT_CIVIL,
      tag,
      sousMotif: flagMajNom ? MotifModification.ETAT_CIVIL_2_PIECES : MotifModification.ETAT_CIVIL,
      form: (shared, submit) => ({
        ...shared,
        dialog: 'civilityModal',
        title: 'profil#ui.page.etat_civil.maj_civil',
        payload: { flagMajNom, currentData },
        events: {
          submitEtatCivilForm: value =>
            submit({ file: value.file, params: value.etatCivilParams, summary: { etatCivilData: value } }),
        },
      }),
      request: change => this.profil.updateEtatCivil(change),
    });
  }

  private openOfacModal(): void {
    const tag = 'donnees_personnelles';
    this.tags.form(tag);
    this.dialogs.enter({
      kind: ConfirmOperationEnum.MAJ_OFAC,
      tag,
      sousMotif: MotifModification.OFAC,
      form: (shared, submit) => ({
        ...shared,
        dialog: 'ofacModal',
        title: 'profil#ui.page.etat_civil.maj_ofac',
        events: {
          submitOfacForm: value =>
            submit({ file: value.file, params: value.donneesFiscalesParams, summary: { ofacData: value } }),
        },
      }),
      request: change => this.profil.updateDonneesFiscales(change),
    });
  }
}
