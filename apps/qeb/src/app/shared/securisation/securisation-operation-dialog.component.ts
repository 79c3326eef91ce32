import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY } from 'rxjs';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { ChangeSummaryComponent } from './change-summary.component';
import { SecurisationConnexionComponent } from './securisation-connexion.component';
import type { SecurisationConfig } from './securisation-dialog.model';
import { SecurisationOperationComponent } from './securisation-operation.component';

/** Shows a change and takes the saver's second factor for it. The journey that opened it sends and closes. */
@Component({
  selector: 'app-securisation-operation-dialog',
  imports: [
    ChangeSummaryComponent,
    DialogModalComponent,
    SecurisationConnexionComponent,
    SecurisationOperationComponent,
  ],
  template: `
    <zuv-dialog>
      <app-change-summary [change]="payload" />
      @if (config.dialog === 'connexion') {
        <app-securisation-connexion
          [numeroOperation]="payload.numeroOperation"
          [idEvenement]="payload.idEvenement ?? ''"
          [numeroTelephone]="payload.numeroTelephone"
          [pending]="payload.pending || isSending()"
          [displayCancelButton]="!!events.cancel"
          [refused]="!!payload.refused"
          (emitCredentialOrCode)="events.emitCredentialOrCode($event)"
          (cancel)="events.cancel?.()"
          (emitNewCode)="events.emitNewCode?.()"
          (emitLostPhone)="events.emitLostPhone?.()"
        />
      } @else {
        <app-securisation-operation
          [numeroOperation]="payload.numeroOperation"
          [idEvenement]="payload.idEvenement ?? ''"
          [numeroTelephone]="payload.numeroTelephone"
          [pending]="payload.pending || isSending()"
          [displayBackButton]="!!events.back && payload.displayBackButton !== false"
          [displayCancelButton]="!!events.cancel"
          (emitCredentialOrCode)="events.emitCredentialOrCode($event)"
          (back)="events.back?.()"
          (cancel)="events.cancel?.()"
        />
      }
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurisationOperationDialogComponent {
  protected readonly config = inject<SecurisationConfig>(DIALOG_DATA);
  protected readonly payload = this.config.payload!;
  protected readonly events = this.config.events!;
  protected readonly isSending = toSignal(this.payload.pending$ ?? EMPTY, { initialValue: false });
}
