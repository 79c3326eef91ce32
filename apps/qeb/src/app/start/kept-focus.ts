import { afterEveryRender, DOCUMENT, inject, Injectable, Injector } from '@angular/core';
import { focusPage } from '../core/utils/focus-page';

/**
 * What has the focus may go: with its page, or with a row that was deleted. Then the page takes it, or else a saver who
 * uses the keyboard would start again at the browser's own bar.
 */
@Injectable({ providedIn: 'root' })
export class KeptFocus {
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private last?: Element;

  follow(): void {
    this.document.addEventListener('focusin', ({ target }) => (this.last = target as Element));
    afterEveryRender({ read: () => this.keep() }, { injector: this.injector });
  }

  /** Until something has come that can take it. */
  private keep(): void {
    if (!this.last || this.last.isConnected || this.document.activeElement !== this.document.body) return;
    focusPage({ preventScroll: true });
  }
}
