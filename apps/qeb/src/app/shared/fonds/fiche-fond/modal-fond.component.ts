import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { PositionFonds } from '@zuv/models';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { FicheFondComponent } from './fiche-fond.component';

export interface ModalFondData {
  fond: PositionFonds;
  /** "blue", "gold" or "pink". */
  theme: string;
  /** Says whether the company matches this payment, or this bonus. */
  typeParcours?: 'VV' | 'prime';
}

/** The sheet of a fund, for whoever chooses funds in a journey. */
@Component({
  selector: 'app-modal-fond',
  imports: [DialogModalComponent, FicheFondComponent],
  template: `
    <zuv-dialog [config]="{ title: data.fond.libelleFonds || data.fond.libelle }">
      <!-- An alert would load the plans anew, under the journey. -->
      <app-fiche-fond
        [fond]="data.fond"
        [theme]="data.theme"
        [typeParcours]="data.typeParcours"
        [showAlertes]="false"
      />
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalFondComponent {
  protected readonly data = inject<ModalFondData>(DIALOG_DATA);
}
