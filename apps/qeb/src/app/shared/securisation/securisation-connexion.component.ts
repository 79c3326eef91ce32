import { ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';
import type { CredentialOrSMSCode } from '@zuv/models';
import type { Observable } from 'rxjs';
import { TradComponent } from '../glossim/trad.component';
import type { Refusal } from './securisation-dialog.model';
import { SecurisationOperationComponent } from './securisation-operation.component';

/** The second factor of a sign-in, or of a device: there is no step to go back to, but the phone may be lost. */
@Component({
  selector: 'app-securisation-connexion',
  imports: [SecurisationOperationComponent, TradComponent],
  template: `
    <app-securisation-operation
      [displayBackButton]="false"
      [displayCancelButton]="displayCancelButton()"
      [numeroOperation]="numeroOperation()"
      [idEvenement]="idEvenement()"
      [numeroTelephone]="numeroTelephone()"
      [refused]="refused()"
      [refusals]="refusals()"
      [(pending)]="pending"
      (emitCredentialOrCode)="emitCredentialOrCode.emit($event)"
      (cancel)="cancel.emit()"
    >
      @if (numeroOperation() === 1) {
        <div class="ways">
          <button type="button" class="btn btn-text" (click)="emitNewCode.emit()">
            <trad key="ui.component.securisation.new_code" />
          </button>
          <button type="button" class="btn btn-text" (click)="emitLostPhone.emit()">
            <trad key="ui.component.securisation.lost_phone" />
          </button>
        </div>
      }
    </app-securisation-operation>
  `,
  styles: `
    .ways {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      margin: 8px -12px 0;
    }
    .btn {
      font: var(--mat-sys-label-medium);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurisationConnexionComponent {
  readonly numeroOperation = input<number>();
  readonly idEvenement = input('');
  readonly numeroTelephone = input<string>();
  readonly displayCancelButton = input(false);
  readonly refused = input(false);
  readonly refusals = input<Observable<Refusal>>();
  readonly pending = model(false);

  readonly emitCredentialOrCode = output<CredentialOrSMSCode>();
  readonly emitNewCode = output();
  readonly emitLostPhone = output();
  readonly cancel = output();
}
