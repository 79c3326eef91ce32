import { DOCUMENT, inject, Injectable, Injector } from '@angular/core';
import { Actions, ofActionDispatched } from '@ngxs/store';
import { ExternalNavigation } from '../core/app/app.action';
import { NavigationService } from '../core/app/navigation.service';
import { isOwnAddress } from '../core/app/own-address';
import { DialogOpener } from '../shared/dialog/dialog-opener';

const dialog = () =>
  import('../shared/dialog/external-navigation-dialog.component').then(
    m => m.ExternalNavigationDialogComponent,
  );

/**
 * Opens other sites apart. An ordinary link in content from outside would put one in place of the application.
 * The browser refuses a window that no click asked for: then a dialog offers a link, which it lets through.
 */
@Injectable({ providedIn: 'root' })
export class OutsidePages {
  private readonly actions = inject(Actions);
  private readonly injector = inject(Injector);
  private readonly dialogs = inject(DialogOpener);
  private readonly document = inject(DOCUMENT);
  private readonly navigation = inject(NavigationService);

  follow(): void {
    this.document.addEventListener('click', event => this.openApart(event));
    this.actions
      .pipe(ofActionDispatched(ExternalNavigation))
      .subscribe(({ payload }) => this.dialogs.open(this.injector, dialog, payload));
  }

  private openApart(event: Event): void {
    const link = (event.target as Element).closest<HTMLAnchorElement>('outside-html a');
    if (event.defaultPrevented || !link?.host || isOwnAddress(link.href)) return;
    event.preventDefault();
    this.navigation.navigateExternal(link.href);
  }
}
