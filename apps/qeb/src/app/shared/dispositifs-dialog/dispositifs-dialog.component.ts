import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Individu, PositionDispositif, PositionFonds } from '@zuv/models';
import type { Observable } from 'rxjs';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import type { ExtendedDialogModalConfig } from '../dialog/dialog-modal.config';
import { FicheFondComponent } from '../fiche-fond/fiche-fond.component';

/** What the dialog of the plan pages shows. */
export interface DispositifsDialogPayload {
  /** "grille-pilote": the managed part, replayed, and its saver. */
  dispositifs$?: Observable<PositionDispositif>;
  individu?: Individu;
  /** "fiche-fond": the fund, and how its sheet is shown. */
  product?: PositionFonds;
  displayPmv?: boolean;
  theme?: string;
}

/** The dialog of the plan pages: the settings of a managed part, or the sheet of a fund. */
@Component({
  selector: 'app-dispositifs-dialog',
  imports: [DialogModalComponent, FicheFondComponent],
  template: `
    <zuv-dialog>
      @if (data.dialog === 'fiche-fond' && data.payload?.product; as fond) {
        <app-fiche-fond [fond]="fond" [displayPmv]="data.payload?.displayPmv" [theme]="data.payload?.theme" />
      }
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DispositifsDialogComponent {
  protected readonly data = inject<ExtendedDialogModalConfig<DispositifsDialogPayload>>(DIALOG_DATA);
}
