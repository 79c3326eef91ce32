import { inject } from '@angular/core';
import { Tcc } from '@zuv/models';
import { environment } from '../../../../environments/environment';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import { dialogOpener } from '../../dialog/dialog-opener';

/** Gives the function that tells when a plan can be released early: the bank's own page, or our dialog. */
export function infosDeblocage({ alwaysDialog = false } = {}): (
  typeDispositif: string,
  libelleDispositifMetier: string,
) => void {
  const app = inject(APP_PROVIDER);
  const dialog = dialogOpener();
  const address = inject(CONFIG_PROVIDER).configTCC === Tcc.WUZ && environment.wuzDeblocage;
  return (typeDispositif, libelleDispositifMetier) => {
    if (address && !alwaysDialog) return app.navigateExternal(address);
    dialog.open(() => import('./modal-infos-deblocage.component').then(m => m.ModalInfosDeblocageComponent), {
      typeDispositif,
      libelleDispositifMetier,
    });
  };
}
