import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { PositionDispositif } from '@zuv/models';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import type { ExtendedDialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { GrillePiloteComponent as GrillePiloteHorizonComponent } from '../../shared/dispositifs/grille-pilote/grille-pilote.component';
import type { SavedProfil } from '../../shared/dispositifs/plan-pages/plan-pages';
import { SharedModule } from '../../shared/shared.module';
import { GrillePiloteComponent } from './grille-pilote.component';

type Config = ExtendedDialogModalConfig<
  { dispProfil: PositionDispositif },
  { updateProfil: (profil: SavedProfil) => void }
>;

/** Changes a contract's managed part. A "PERU" takes the form of the plans: profile and horizon, without a code. */
@Component({
  selector: 'app-contrat-profil-dialog',
  imports: [DialogModalComponent, GrillePiloteComponent, GrillePiloteHorizonComponent, SharedModule],
  template: `
    <zuv-dialog>
      @if (data.dialog === 'grille-pilote-peru') {
        <app-grille-pilote
          [dispositif]="dispProfil"
          [profilRisk]="dispProfil.profilePilotageDto?.profilDeRisque"
          [horizonPlacement]="dispProfil.profilePilotageDto?.dateHorizonPlacement"
          (updateProfil)="
            data.events?.updateProfil?.({ profilDeRisque: $event.profil, dateHorizon: $event.horizon })
          "
        />
      } @else {
        <glossim ns="panachage,shared" [templateRef]="form" />
        <ng-template #form>
          <qeb-grille-pilote
            [dispositif]="dispProfil"
            (updateProfil)="data.events?.updateProfil?.({ profilDeRisque: $event })"
          />
        </ng-template>
      }
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilDialogComponent {
  protected readonly data = inject<Config>(DIALOG_DATA);
  protected readonly dispProfil = this.data.payload!.dispProfil;
}
