import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { take } from 'rxjs';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';

/** Opens the pop-in that waits, if any. The saver has seen it once he has closed it; else it leaves with its page. */
@Component({ selector: 'app-popin', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class PopinComponent {
  constructor() {
    const dashboard = inject(DASHBOARD_PROVIDER);
    const page = inject(DestroyRef);
    const dialog = dialogOpener();
    dashboard
      .getAlertePopin()
      .pipe(take(1), takeUntilDestroyed())
      .subscribe(({ title: htmlTitle, body: htmlContent }) => {
        const popin = dialog.modal({ htmlTitle, htmlContent });
        popin.closed.pipe(takeUntilDestroyed(page)).subscribe(() => dashboard.acqAlertePopin());
        page.onDestroy(() => popin.close());
      });
  }
}
