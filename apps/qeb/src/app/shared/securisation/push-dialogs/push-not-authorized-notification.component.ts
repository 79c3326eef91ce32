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
  template: '<zuv-dialog />',
  providers: [{ provide: DIALOG_DATA, useFactory: refusal }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PushNotAuthorizedNotificationComponent {}

function refusal(): DialogModalConfig {
  const data = inject<PushNotAuthorizedData>(DIALOG_DATA, { skipSelf: true });
  const ref = inject<DialogRef<boolean>>(DialogRef);
  const messages = inject(PUSH_MESSAGES);
  return new DialogModalConfig({
    closable: false,
    htmlContent: data.message,
    primaryBtn: {
      label: data.verify,
      do: () => {
        void messages.openSettings();
        ref.close(true);
      },
    },
    tertiaryBtn: { label: data.quit, do: () => ref.close(true) },
  });
}
