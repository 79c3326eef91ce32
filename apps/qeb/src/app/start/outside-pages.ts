import { inject, Injectable, Injector } from '@angular/core';
import { Actions, ofActionDispatched } from '@ngxs/store';
import { ExternalNavigation } from '../core/app/app.action';
import { DialogOpener } from '../shared/dialog/dialog-opener';

const dialog = () =>
  import('../shared/dialog/external-navigation-dialog.component').then(
    m => m.ExternalNavigationDialogComponent,
  );

/** The browser refuses a window that no click asked for. This offers a link instead, which it lets through. */
@Injectable({ providedIn: 'root' })
export class OutsidePages {
  private readonly actions = inject(Actions);
  private readonly injector = inject(Injector);
  private readonly dialogs = inject(DialogOpener);

  follow(): void {
    this.actions
      .pipe(ofActionDispatched(ExternalNavigation))
      .subscribe(({ payload }) => this.dialogs.open(this.injector, dialog, payload));
  }
}
