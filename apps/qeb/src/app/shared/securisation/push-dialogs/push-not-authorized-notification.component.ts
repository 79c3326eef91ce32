import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PUSH_MESSAGES } from '../../../core/device';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { DialogModalConfig } from '../../dialog/dialog-modal.config';

export interface PushNotAuthorizedData {
  message: string;
  verify: string;
  quit: string;
}

/** The saver refused push messages. Open it with `disableClose`; both of its buttons close it with true. */
@Component({
  selector: 'app-push-not-authorized-notification',
  imports: [DialogModalComponent],
  template: '<zuv-dialog [config]="config" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PushNotAuthorizedNotificationComponent {
  private readonly data = inject<PushNotAuthorizedData>(DIALOG_DATA);
  private readonly ref = inject<DialogRef<boolean>>(DialogRef);
  private readonly messages = inject(PUSH_MESSAGES);

  protected readonly config = new DialogModalConfig({
    closable: false,
    htmlContent: this.data.message,
    primaryBtn: {
      label: this.data.verify,
      do: () => this.checkNotificationPermission(),
    },
    tertiaryBtn: { label: this.data.quit, do: () => this.closeModal() },
  });

  private checkNotificationPermission(): void {
    void this.messages.openSettings();
    this.closeModal();
  }

  private closeModal(): void {
    this.ref.close(true);
  }
}
