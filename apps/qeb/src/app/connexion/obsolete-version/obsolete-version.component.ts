import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, take } from 'rxjs';
import { environment } from '../../../environments/environment';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { PLATFORM } from '../../core/device';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import type { UpdateLink } from './obsolete-version-modal.component';

/** Stops whoever opens a phone application that is too old, and shows where to get the new one. */
@Component({
  selector: 'app-obsolete-version',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ObsoleteVersionComponent {
  constructor() {
    const dialog = dialogOpener();
    const platform = inject(PLATFORM);
    const config = inject(CONFIG_PROVIDER);
    inject(APP_PROVIDER)
      .getAppObsolete()
      .pipe(filter(Boolean), take(1), takeUntilDestroyed())
      .subscribe(() => {
        const link = platform !== 'web' && environment.appStores[config.configTCC ?? '']?.[platform];
        const data: UpdateLink = { updateLink: link || '', updateImgSrc: link ? platform : '' };
        dialog.open(
          () => import('./obsolete-version-modal.component').then(m => m.ObsoleteVersionModalComponent),
          data,
          { disableClose: true },
        );
      });
  }
}
