import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY } from 'rxjs';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { TradComponent } from '../glossim/trad.component';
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
    TradComponent,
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
          [refusals]="payload.refusals$"
          (emitCredentialOrCode)="events.emitCredentialOrCode($event)"
          (cancel)="events.cancel?.()"
          (emitNewCode)="events.emitNewCode?.()"
          (emitLostPhone)="events.emitLostPhone?.()"
        />
      } @else {
        <app-securisation-operation
          [numeroOperation]="payload.numeroOperation"
          [idEvenement]="(renewed() ?? payload).idEvenement ?? ''"
          [refusals]="payload.refusals$"
          [numeroTelephone]="payload.numeroTelephone"
          [pending]="payload.pending || isSending()"
          [displayBackButton]="!!events.back && payload.displayBackButton !== false"
          [displayCancelButton]="!!events.cancel"
          (emitCredentialOrCode)="events.emitCredentialOrCode($event)"
          (back)="events.back?.()"
          (cancel)="events.cancel?.()"
        >
          @if (events.emitNewCode && payload.numeroOperation === 1) {
            <div class="renew">
              <button type="button" class="btn btn-text" (click)="events.emitNewCode()">
                <trad key="ui.component.securisation.new_code" />
              </button>
              <p class="small quiet" role="status">
                @if (renewed()) {
                  <trad key="shared#sending.new_code_sent" />
                }
              </p>
            </div>
          }
        </app-securisation-operation>
      }
    </zuv-dialog>
  `,
  styles: `
    .renew .btn {
      margin: 8px -12px 0;
      font: var(--mat-sys-label-medium);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurisationOperationDialogComponent {
  protected readonly config = inject<SecurisationConfig>(DIALOG_DATA);
  protected readonly payload = this.config.payload!;
  protected readonly events = this.config.events!;
  protected readonly renewed = toSignal(this.payload.renewed$ ?? EMPTY);
  protected readonly isSending = toSignal(this.payload.pending$ ?? EMPTY, { initialValue: false });
}
