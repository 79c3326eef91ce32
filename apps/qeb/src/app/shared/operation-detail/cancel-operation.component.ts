import { DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { from } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { REQUEST_FAILED } from '../../core/error-handler/global-error-handler';
import { perteParAnnulation } from '../../core/operation/operation-facts';
import type { OperationAffichee } from '../../core/operation/operation.model';
import { OPERATIONS_PROVIDER } from '../../core/operation/operations/operations.provider';
import { dialogOpener } from '../dialog/dialog-opener';
import { submission } from '../forms/submission';
import { SharedModule } from '../shared.module';

/** Cancels an operation while that is still possible, then closes the dialog that shows it. */
@Component({
  selector: 'app-cancel-operation',
  imports: [SharedModule],
  template: `
    @if (operation().operationAnnulable) {
      <button
        type="button"
        class="btn"
        [appCloneurPerm]="['individuOperation.valider']"
        [attr.aria-busy]="sending.pending()"
        (click)="openValidAnnulation()"
      >
        <trad key="ui.component.annulation_operation.confirm" />
        @if (sending.pending()) {
          <span class="spin"></span>
        }
      </button>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CancelOperationComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly operations = inject(OPERATIONS_PROVIDER);
  private readonly detail = inject(DialogRef, { optional: true });
  private readonly dialog = dialogOpener();
  private isAsking = false;

  readonly operation = input.required<OperationAffichee>();

  protected readonly sending = submission();

  protected openValidAnnulation(): void {
    if (this.isAsking || this.sending.pending()) return;
    this.isAsking = true;
    this.dialog
      .modal({
        title: 'ui.component.annulation_operation.titre',
        msg: perteParAnnulation(this.operation()),
        primaryBtn: { label: 'ui.component.annulation_operation.confirm', do: () => this.cancel() },
        secondaryBtn: { label: 'ui.component.annulation_operation.keep' },
      })
      .closed.subscribe({ complete: () => (this.isAsking = false) });
  }

  private cancel(): void {
    this.sending.send(
      () => from(this.operations.cancelOperation(this.operation())),
      () => this.detail?.close(),
      ({ status }) => {
        const isLate = status === 409;
        this.app.showSnackBar({
          ...REQUEST_FAILED,
          ...(isLate && { message: 'journal#ui.page.journal.op.trop_tard' }),
        });
        if (isLate) this.detail?.close();
      },
    );
  }
}
