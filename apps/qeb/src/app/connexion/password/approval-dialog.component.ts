import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject, type Signal, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import type { PushWait } from '@zuv/models';
import { switchMap } from 'rxjs';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import type { SignedIn } from '../../core/security/sign-in-road';
import type { ExtendedDialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { SharedModule } from '../../shared/shared.module';
import { CONNEXION_PROVIDER } from '../connexion.provider';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { NonRecepitNotificationComponent } from './non-recepit-notification.component';

const RESEND_DELAY = 20_000;

export interface ApprovalPayload {
  /** The question that was sent last, and to which phones. */
  wait: Signal<PushWait>;
  resend: () => void;
}

/** Waits until the saver has approved his sign-in on a phone, and closes with the session. */
@Component({
  selector: 'app-approval-dialog',
  imports: [DialogModalComponent, FailureNoteComponent, NonRecepitNotificationComponent, SharedModule],
  template: `
    <zuv-dialog>
      @if (failure()) {
        <app-failure-note [text]="failure()" />
      } @else {
        <p><trad key="connexion#connexion.push-attente" /></p>
        <ul>
          @for (device of wait().devices; track $index) {
            <li>
              <b>{{ device }}</b>
            </li>
          }
        </ul>
        <span class="spin" role="progressbar" [attr.aria-label]="'ui.label.loading' | translate"></span>
      }
      <p role="status">
        @if (isResent() && resendNotificationDisabled()) {
          <trad key="connexion#ui.page.connexion.modal.push2fa.resend.tooltip" />
        }
      </p>
      <app-non-recepit-notification awaited="push" />
      <footer>
        <button
          type="button"
          class="btn"
          [disabled]="resendNotificationDisabled()"
          (click)="resendNotification()"
        >
          <trad key="connexion#connexion.push-renvoyer" />
        </button>
        <button type="button" class="btn btn-text" (click)="cancelNotification()">
          <trad key="ui.button.cancel" />
        </button>
      </footer>
    </zuv-dialog>
  `,
  styles: `
    ul {
      margin-block: 12px 20px;
    }
    .spin {
      display: block;
      margin-bottom: 16px;
    }
    footer .btn-text {
      margin-inline: -12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ApprovalDialogComponent {
  private readonly connexion = inject(CONNEXION_PROVIDER);
  private readonly ref = inject<DialogRef<SignedIn>>(DialogRef);
  private readonly payload = inject<ExtendedDialogModalConfig<ApprovalPayload>>(DIALOG_DATA).payload!;

  protected readonly wait = this.payload.wait;
  /** Text key of the failure: approval refused or expired. */
  protected readonly failure = signal('');
  /** For a while after each resend; the notice of it stands as long. */
  protected readonly resendNotificationDisabled = signal(false);
  protected readonly isResent = signal(false);
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    toObservable(this.wait)
      .pipe(
        switchMap(({ jti }, index) => {
          this.failure.set('');
          this.isResent.set(index > 0);
          return this.connexion.poll2fa(jti);
        }),
        takeUntilDestroyed(),
      )
      .subscribe(session => this.ref.close(session));
    inject(ERROR_PROVIDER)
      .getErrors([{ name: 'Push2faError' }])
      .pipe(takeUntilDestroyed())
      .subscribe(({ status }) =>
        this.failure.set(`connexion#connexion.push-${status === 403 ? 'refus' : 'expire'}`),
      );
  }

  protected resendNotification(): void {
    clearTimeout(this.timer);
    this.resendNotificationDisabled.set(true);
    this.timer = setTimeout(() => this.resendNotificationDisabled.set(false), RESEND_DELAY);
    this.payload.resend();
  }

  protected cancelNotification(): void {
    this.ref.close();
  }
}
