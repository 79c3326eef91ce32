import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { PositionDispositif } from '@zuv/models';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { GrillePiloteComponent } from '../dispositifs/grille-pilote/grille-pilote.component';
import { GlossimComponent } from '../glossim/glossim.component';

/** Sets the profile of a managed part without leaving the journey. The form closes it once it has saved. */
@Component({
  selector: 'app-profil-dialog',
  imports: [DialogModalComponent, GlossimComponent, GrillePiloteComponent],
  template: `
    <zuv-dialog [config]="{ title: 'shared#allocation.choisir_profil' }">
      <glossim ns="shared,dispositif,vuxo-core:vuxo" [templateRef]="content" />
      <ng-template #content>
        <app-grille-pilote [dispositif]="part" [profilRisk]="part.profilePilotageDto?.profilDeRisque" />
      </ng-template>
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilPiloteDialogComponent {
  protected readonly part = inject<PositionDispositif>(DIALOG_DATA);
}
