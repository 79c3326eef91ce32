import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { DialogModalConfig } from '../../dialog/dialog-modal.config';

export interface PushAuthorizeData {
  /** Finished texts. */
  message: string;
  ok: string;
}

/** Explains something about push messages. Open it with `disableClose`: only its button closes it. */
@Component({
  selector: 'app-push-authorize-notification',
  imports: [DialogModalComponent],
  template: '<zuv-dialog [config]="config" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PushAuthorizeNotificationComponent {
  private readonly data = inject<PushAuthorizeData>(DIALOG_DATA);

  protected readonly config = new DialogModalConfig({
    closable: false,
    msg: this.data.message,
    primaryBtn: { label: this.data.ok },
  });
}
