import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { DialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../../shared/dialog/dialog-opener';

/** For a saver whose phone stays silent: what to look at, and the way out when he no longer has it. */
@Component({
  selector: 'app-non-recepit-notification',
  imports: [DialogModalComponent],
  template: '<zuv-dialog />',
  providers: [{ provide: DIALOG_DATA, useFactory: notice }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NonRecepitNotificationComponent {}

function notice(): DialogModalConfig {
  const app = inject(APP_PROVIDER);
  const dialog = dialogOpener();
  return new DialogModalConfig({
    title: 'connexion#connexion.push-rien',
    msg: 'connexion#connexion.push-rien-aide',
    primaryBtn: { label: 'connexion#connexion.push-attendre' },
    tertiaryBtn: {
      label: 'ui.component.securisation.lost_phone',
      do: () => {
        // closes the sign-in that waits, too
        dialog.closeAll();
        app.navigate(['/connexion/multifactor-recovery']);
      },
    },
  });
}
