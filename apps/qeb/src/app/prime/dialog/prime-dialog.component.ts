/*
 * Reminds the saver of the deadline for a new answer, and of what applies without one, inside the
 * shared dialog frame. The opener passes an operation and a stream of plans as payload. The
 * operation is shown at once, and the plans join the message when they arrive.
 */
import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Operation, PositionDispositif } from '@zuv/models';
import { catchError, EMPTY, type Observable } from 'rxjs';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import type { ExtendedDialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { MessageSaisiePrimeComponent } from '../../shared/operation/message-saisie-prime/message-saisie-prime.component';
import { SharedModule } from '../../shared/shared.module';

/**
 * What the opener has to pass as the dialog's payload.
 */
export interface DisplaySaisie {
  operation: Operation;
  /**
   * May come late or fail. An error is replaced by an empty stream, as toSignal would otherwise
   * throw it again whenever the template reads the signal.
   */
  dispositifs$: Observable<PositionDispositif[]>;
}

/** Before an answer is erased: until when a new one is due, and what happens without it. */
@Component({
  selector: 'app-prime-dialog',
  imports: [DialogModalComponent, MessageSaisiePrimeComponent, SharedModule],
  template: `
    <zuv-dialog>
      <div class="spaced">
        <p class="note">
          <app-icon name="info" />
          <trad key="journal#ui.page.journal.evmt.eff_cont" />
        </p>
        <p>
          <trad
            key="journal#ui.page.journal.evmt.rappel"
            [interpolation]="{
              dateLimiteRetourBO: operation.operationCollective?.dateLimiteRetourBO | format: 'date',
            }"
          />
        </p>
        <app-message-saisie-prime
          [operation]="operation"
          [idOperation]="operation.idOpeInd"
          [dispositifs]="dispositifs()"
        />
      </div>
    </zuv-dialog>
  `,
  styles: '.spaced { gap: var(--qeb-4); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrimeDialogComponent {
  /**
   * The assertion makes the payload a duty of the opener: without one, reading the operation on
   * the next line throws and the dialog isn't created.
   */
  private readonly payload = inject<ExtendedDialogModalConfig<DisplaySaisie>>(DIALOG_DATA).payload!;

  protected readonly operation = this.payload.operation;
  /** Without them the deadline still shows. */
  protected readonly dispositifs = toSignal(this.payload.dispositifs$.pipe(catchError(() => EMPTY)));
}
