import { DOCUMENT, inject, Injectable, Injector } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { log } from '../utils/log';
import type { SnackBar } from './app.action';
import { showNotice } from './notice';
import type { ToastService } from './toast';

/** Shows short messages over the page, in the saver's language. */
@Injectable({ providedIn: 'root' })
export class SnackBarLoader {
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  /** Once there was something to show. */
  private toasts?: ToastService;
  /** The last one asked for: what it needs may come before what an earlier one waits for. */
  private last?: SnackBar;

  /** Without a message the one on screen goes. */
  show(bar?: SnackBar): void {
    this.last = bar;
    if (bar) this.open(bar).catch(error => log.error(`Not shown: ${bar.message}`, error));
    else this.toasts?.hideSnackBar();
  }

  private async open(bar: SnackBar): Promise<void> {
    this.toasts ??= await import('./toast').then(
      m => this.injector.get(m.ToastService),
      () => undefined,
    );
    const glossim = this.injector.get(GLOSSIM_PROVIDER);
    await glossim._i18n.loadNamespaces(glossim.splitKey(bar.message).namespace);
    if (bar !== this.last) return;
    const text = glossim.translateKey(bar.message);
    // a bar that stays needs a button to go
    const action = bar.action ?? (bar.opts?.duration ? undefined : 'OK');
    if (this.toasts) this.toasts.showSnackBar(text, action, bar.opts);
    else showNotice(this.document, text, ['OK']);
  }
}
