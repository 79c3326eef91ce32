import { DOCUMENT, inject, Injectable, Injector } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { log } from '../utils/log';
import type { SnackBar } from './app.action';
import { showNotice } from './notice';

/** Shows short messages over the page, in the saver's language. */
@Injectable({ providedIn: 'root' })
export class SnackBarLoader {
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);

  /** Without a message the one on screen goes. */
  show(bar?: SnackBar): void {
    this.open(bar).catch(error => log.error(`Not shown: ${bar?.message}`, error));
  }

  private async open(bar?: SnackBar): Promise<void> {
    const toasts = await import('./toast').then(
      m => this.injector.get(m.ToastService),
      () => undefined,
    );
    if (!bar) {
      toasts?.hideSnackBar();
      return;
    }
    const glossim = this.injector.get(GLOSSIM_PROVIDER);
    await glossim._i18n.loadNamespaces(glossim.splitKey(bar.message).namespace);
    const text = glossim.translateKey(bar.message);
    // a bar that stays needs a button to go
    const action = bar.action ?? (bar.opts?.duration ? undefined : 'OK');
    if (toasts) toasts.showSnackBar(text, action, bar.opts);
    else showNotice(this.document, text, ['OK']);
  }
}
