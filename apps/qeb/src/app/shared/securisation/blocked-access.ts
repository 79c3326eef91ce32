import { inject } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { FOR_NEW_PASSWORD } from '../../core/security/auth.action';
import type { DialogModalConfig } from '../dialog/dialog-modal.config';
import { dialogOpener } from '../dialog/dialog-opener';

/** After the last wrong password. */
export const blocked = (recover: () => void): Partial<DialogModalConfig> => ({
  title: 'connexion#connexion.bloque-titre',
  msg: 'connexion#connexion.bloque',
  primaryBtn: { label: 'connexion#connexion.mdp-choisir', do: recover },
});

/** Leads a saver who is signed in to a new password: its page opens for nobody who is. Call it in a field. */
export function newPassword(): () => void {
  const app = inject(APP_PROVIDER);
  return () => app.navigate(['/logout'], null, { info: FOR_NEW_PASSWORD });
}

/** Tells a saver who is signed in that his access is blocked. Call it in a field. */
export function blockedAccess(): () => Promise<void> {
  const recover = newPassword();
  const dialog = dialogOpener();
  const glossim = inject(GLOSSIM_PROVIDER);
  return async () => {
    await glossim._i18n.loadNamespaces('connexion');
    dialog.modal(blocked(recover));
  };
}
