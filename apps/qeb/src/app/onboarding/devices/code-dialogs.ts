import { DestroyRef, inject } from '@angular/core';
import type { ConfirmOperationEnum, ConfirmOperationResponseDto, DeviceUpdate } from '@zuv/models';
import { defer, type Observable, Subject, throwIfEmpty } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { dialogOpener, type OpenedDialog } from '../../shared/dialog/dialog-opener';
import type { Submission } from '../../shared/forms/submission';
import { type Refusal } from '../../shared/securisation/securisation-dialog.model';
import { securisation } from '../../shared/securisation/securisation-dialog';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';

export interface CodeRequest {
  kind: ConfirmOperationEnum;
  /** Sends the update of the device with this proof. */
  save: (proof: Required<Pick<DeviceUpdate, 'code' | 'idEvt'>>) => Observable<unknown>;
  /** It is saved, and the dialogs are closed. */
  done: () => void;
  /** Nothing dismisses the dialog, and a new code opens another one over it. */
  insists?: boolean;
}

/** The second factor for a change of this device, in the dialog of the sign-in. Create it in a field. */
export class CodeDialogs {
  private readonly app = inject(APP_PROVIDER);
  private readonly onboarding = inject(ONBOARDING_PROVIDER);
  private readonly screen = inject(DestroyRef);
  private readonly dialog = dialogOpener();
  private opened: OpenedDialog<unknown>[] = [];

  /** `work` asks for the code: its step tells when none comes. */
  constructor(private readonly work: Submission) {
    this.screen.onDestroy(() => this.close());
  }

  ask(request: CodeRequest, failed?: () => void): void {
    this.work.send(
      () => this.onboarding.confirmOperation([request.kind]),
      confirmation => {
        if (!request.insists) this.close();
        this.open(request, confirmation);
      },
      failed,
    );
  }

  private open(request: CodeRequest, confirmation: ConfirmOperationResponseDto): void {
    const refusals$ = new Subject<Refusal>();
    const refuse = (status?: number) =>
      refusals$.next({
        reason:
          status === 403
            ? `ui.component.securisation.message_erreur_${confirmation.numeroOperation}`
            : 'ui.page.error.generic_error',
      });
    const [load, config] = securisation(
      { ...confirmation, displayBackButton: false, refusals$ },
      {
        emitCredentialOrCode: ({ code, codeVerify }) =>
          defer(() => request.save({ code, idEvt: codeVerify }))
            .pipe(throwIfEmpty())
            .subscribe({
              next: () => {
                this.close();
                if (!this.screen.destroyed) request.done();
              },
              error: ({ status }: { status?: number }) => refuse(status),
            }),
        emitNewCode: () => this.ask(request, () => refuse()),
        emitLostPhone: () => {
          this.close();
          this.app.navigate(['/accueil/mobile-recovery']);
        },
      },
      'connexion',
    );
    this.opened.push(this.dialog.open(load, config, { disableClose: !!request.insists }));
  }

  private close(): void {
    [...this.opened].reverse().forEach(dialog => dialog.close());
    this.opened = [];
  }
}
