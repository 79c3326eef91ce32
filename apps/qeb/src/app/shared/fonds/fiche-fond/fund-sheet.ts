/*
 * Fetches a fund and shows it in a dialog whose code is loaded on demand. Set-up and use are
 * separate: the outer call collects the services, the function it returns can run at any later
 * time.
 */
import { inject } from '@angular/core';
import { FondProvider } from '../../../core/dispositifs/fond/fond.provider';
import { dialogOpener } from '../../dialog/dialog-opener';
import { ThemeDispositifPipe } from '../../pipes/theme.pipe';
import type { ModalFondData } from './modal-fond.component';

/** Gives the function that opens a fund's sheet over a journey. Call it in a field. */
export function fundSheet() {
  const dialog = dialogOpener();
  // inject works only in an injection context, which a click handler doesn't have.
  const provider = inject(FondProvider);
  const themes = inject(ThemeDispositifPipe);
  return (
    { idDispositif, idFonds }: { idDispositif: string; idFonds: string },
    typeDispositif: string | null | undefined,
    typeParcours?: ModalFondData['typeParcours'],
  ): void => {
    // The dialog opens only once the fund has arrived.
    provider.getFond(idDispositif, idFonds).subscribe(fond => {
      const data: ModalFondData = { fond, theme: themes.transform(typeDispositif, 'color'), typeParcours };
      dialog.open(() => import('./modal-fond.component').then(m => m.ModalFondComponent), data);
    });
  };
}
