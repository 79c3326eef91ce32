import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Alerte, Categorie } from '@zuv/models';
import type { Observable } from 'rxjs';
import { Popins } from '../../core/alerte/popins';
import { dialogOpener } from '../dialog/dialog-opener';

/**
 * Opens the first alert of this category as a dialog, once until the saver signs out. Call it in the constructor
 * of the screen that loads the journey's alerts; the journey's texts include "vuxo-core:m_alertes".
 * With `forGood`, closing it is recorded, and it does not come back at a later sign-in.
 * A journey that keeps its alerts in its own slice gives those of the category as `alertes$`.
 */
export function journeyPopin(
  categorie: Categorie,
  { forGood, alertes$ }: { forGood?: boolean; alertes$?: Observable<readonly Alerte[]> } = {},
): void {
  const popins = inject(Popins);
  const screen = inject(DestroyRef);
  const dialog = dialogOpener();
  popins
    .unseen(categorie, alertes$)
    .pipe(takeUntilDestroyed())
    .subscribe(({ title: htmlTitle, body: htmlContent }) => {
      popins.markSeen(categorie);
      const opened = dialog.modal({ htmlTitle, htmlContent, primaryBtn: { label: 'ui.button.continuer' } });
      if (forGood)
        opened.closed.pipe(takeUntilDestroyed(screen)).subscribe(() => popins.acknowledge(categorie));
      screen.onDestroy(() => opened.close());
    });
}
