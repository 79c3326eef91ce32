import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { PositionDispositif, PositionFonds } from '@zuv/models';
import { EMPTY, type Observable } from 'rxjs';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import type { ExtendedDialogModalConfig } from '../../dialog/dialog-modal.config';
import { FicheFondComponent } from '../../fonds/fiche-fond/fiche-fond.component';
import { GrillePiloteComponent, type ProfilPiloteChange } from '../grille-pilote/grille-pilote.component';
import { MissingPartComponent } from '../../ui/nothing/missing-part.component';

/** What the dialog of the plan pages shows. */
export interface DispositifsDialogPayload {
  /** "grille-pilote": the managed part, replayed. */
  dispositifs$?: Observable<PositionDispositif>;
  /** "fiche-fond": the fund, and how its sheet is shown. */
  product?: PositionFonds;
  displayPmv?: boolean;
  theme?: string;
}

export interface DispositifsDialogEvents {
  updateProfil?: (change: ProfilPiloteChange) => void;
}

/** The dialog of the plan pages: the settings of a managed part, or the sheet of a fund. */
@Component({
  selector: 'app-dispositifs-dialog',
  imports: [DialogModalComponent, FicheFondComponent, GrillePiloteComponent, MissingPartComponent],
  template: `
    <zuv-dialog>
      @if (data.dialog === 'fiche-fond' && data.payload?.product; as fond) {
        <app-fiche-fond [fond]="fond" [displayPmv]="data.payload?.displayPmv" [theme]="data.payload?.theme" />
      } @else if (data.dialog === 'grille-pilote' && dispositif(); as dispositif) {
        @defer (on immediate) {
          <app-grille-pilote
            [dispositif]="dispositif"
            [profilRisk]="dispositif.profilePilotageDto?.profilDeRisque"
            [horizonPlacement]="dispositif.profilePilotageDto?.dateHorizonPlacement"
            (updateProfil)="data.events?.updateProfil?.($event)"
          />
        } @error {
          <app-missing-part />
        }
      }
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DispositifsDialogComponent {
  protected readonly data =
    inject<ExtendedDialogModalConfig<DispositifsDialogPayload, DispositifsDialogEvents>>(DIALOG_DATA);
  protected readonly dispositif = toSignal(this.data.payload?.dispositifs$ ?? EMPTY);
}
