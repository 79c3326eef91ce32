import { inject, Injectable } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { APP_PROVIDER } from '../core/app/app.provider';
import { FILES } from '../core/device';

/** Tells the saver where a document lies that the phone has kept without a word. */
@Injectable({ providedIn: 'root' })
export class KeptFiles {
  private readonly app = inject(APP_PROVIDER);
  private readonly files = inject(FILES);
  private readonly glossim = inject(GLOSSIM_PROVIDER);

  follow(): void {
    this.files.kept$.subscribe(nom =>
      this.app.showSnackBar({
        message: this.glossim.translateKey('ui.toast.kept_file', { nom }),
        action: 'OK',
        opts: { duration: 10_000 },
      }),
    );
  }
}
