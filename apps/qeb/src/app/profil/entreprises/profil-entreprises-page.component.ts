import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { MotifModification } from '@zuv/models';
import { switchMap } from 'rxjs';
import { PROOF_ERRORS } from '../../core/documents/proofs';
import { Retraite } from '../../core/individu/retraite';
import { demandeCancellation } from '../../shared/individu/demande-en-cours/demande-cancellation';
import type { RetraiteData } from '../../shared/individu/profile-forms/profile-forms.model';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { profilTags } from '../frame/profil-tags';
import { provedChanges } from '../frame/proved-changes';
import { ProfilProviderImpl } from '../profil-provider.impl';
import { ProfilEntreprisesComponent } from './profil-entreprises.component';

const TAG = 'mise_a_jour_statut';

/** The saver's employers, and the declaration of his retirement, which takes no second factor. */
@Component({
  selector: 'app-profil-entreprises-page',
  imports: [LoadedDirective, ProfilEntreprisesComponent, ProfilPageComponent],
  template: `
    <app-profil-page>
      <app-profil-entreprises
        *appLoaded="page; let page; height: 360"
        [salarieDto]="page.salaries"
        [dsRetraite]="page.dossier.demandes.dateRetraite"
        [activationPerco]="page.activations.perco"
        [flagRetraiteJustifiee]="page.dossier.individu.flagRetraiteJustifiee"
        [hasFreedPlans]="hasFreedPlans()"
        (launchMajRetraite)="openModal()"
        (cancelDS)="cancelDS($event)"
      />
    </app-profil-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilEntreprisesPageComponent {
  private readonly profil = inject(ProfilProviderImpl);
  private readonly tags = profilTags();
  private readonly dialogs = provedChanges('DemandeRetraiteError', ...PROOF_ERRORS);

  protected readonly hasFreedPlans = toSignal(inject(Retraite).hasFreedPlans(), { initialValue: false });
  protected readonly cancelDS = demandeCancellation();
  protected readonly page = rxResource({ stream: () => this.profil.getSituation() });

  protected openModal(): void {
    this.tags.form(TAG);
    this.dialogs.open({
      dialog: 'retraiteModal',
      title: 'profil#ui.page.profil.statut_professionnel.maj_situation.title',
      sousMotif: MotifModification.DATE_RETRAITE,
      events: { majRetraite: value => this.majRetraite(value) },
    });
  }

  private majRetraite({ file, dateRetraite }: RetraiteData): void {
    this.dialogs.send(
      () =>
        this.dialogs
          .upload(MotifModification.DATE_RETRAITE, file)
          .pipe(switchMap(idLotUpload => this.profil.majRetraite({ idLotUpload, dateRetraite }))),
      () => this.tags.accepted(TAG),
    );
  }
}
