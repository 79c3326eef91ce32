import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, take } from 'rxjs';
import { DialogOpener, dialogOpener } from '../../shared/dialog/dialog-opener';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';

/**
 * Opens the pop-in that waits, if any. The saver has seen it once he has closed it; else it leaves with its page.
 * It covers nothing that he has opened meanwhile: then it waits for his next visit.
 */
@Component({ selector: 'app-popin', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class PopinComponent {
  constructor() {
    const dashboard = inject(DASHBOARD_PROVIDER);
    const page = inject(DestroyRef);
    const dialog = dialogOpener();
    const dialogs = inject(DialogOpener);
    dashboard
      .getAlertePopin()
      .pipe(
        take(1),
        filter(() => !dialogs.isOpen),
        takeUntilDestroyed(),
      )
      .subscribe(({ title: htmlTitle, body: htmlContent }) => {
        const popin = dialog.modal({ htmlTitle, htmlContent });
        popin.closed.pipe(takeUntilDestroyed(page)).subscribe(() => dashboard.acqAlertePopin());
        page.onDestroy(() => popin.close());
      });
  }
}
