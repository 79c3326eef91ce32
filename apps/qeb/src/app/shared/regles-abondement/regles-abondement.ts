import { inject } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { AbondementProvider } from '../../core/entreprise/abondement/abondement.provider';
import { dialogOpener } from '../dialog/dialog-opener';
import { submission } from '../forms/submission';
import type { ReglesAbondementData } from './regles-abondement.component';

export interface ReglesDemandees extends Omit<ReglesAbondementData, 'regle'> {
  idEnt: string;
  idDispositif: string;
  oav: string;
  /** The trigger, unless it is given. */
  cadre?: string;
}

/** Gives the function that loads the matching rules of a sub-plan and shows them. Call it in a field. */
export function reglesAbondement(): (asked: ReglesDemandees) => void {
  const app = inject(APP_PROVIDER);
  const matching = inject(AbondementProvider);
  const dialog = dialogOpener();
  const loading = submission();
  const load = () => import('./regles-abondement.component').then(m => m.ReglesAbondementComponent);
  return ({ idEnt, idDispositif, oav, cadre, ...data }) =>
    loading.send(
      () => matching.loadReglesAbondement(idEnt, idDispositif, oav, cadre ?? data.trigger),
      regle => dialog.open(load, { ...data, regle }, { panelClass: 'dlg-large' }),
      () => app.showSnackBar({ message: 'ui.page.error.generic_error', opts: { duration: 5000 } }),
    );
}
