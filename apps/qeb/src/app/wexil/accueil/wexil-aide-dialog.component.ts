import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { TradComponent } from '../../shared/glossim/trad.component';

/** What stays outside the service, in a savings plan and in a retirement plan. */
const POINTS = { es: ['wexil#aide.pilotee', 'wexil#aide.actionnariat'], er: ['wexil#aide.retraite'] };

/** Explains the diversifiable amount. */
@Component({
  selector: 'app-wexil-aide-dialog',
  imports: [DialogModalComponent, TradComponent],
  template: `
    <zuv-dialog [config]="{ title: 'wexil#aide.titre', closable: true }">
      <div class="prose">
        <p><trad key="wexil#aide.texte" /></p>
        <ul>
          @for (point of points; track point) {
            <li><trad [key]="point" /></li>
          }
        </ul>
      </div>
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilAideDialogComponent {
  protected readonly points = POINTS[inject<keyof typeof POINTS>(DIALOG_DATA)];
}
