import { DOCUMENT, inject, Injectable } from '@angular/core';
import { APP_PROVIDER } from '../core/app/app.provider';
import { APP_EVENTS } from '../core/device';
import { DialogOpener } from '../shared/dialog/dialog-opener';

/** Behind these lies the page that the phone showed before. */
const FIRST_PAGES = /^\/(dashboard|connexion)?(\?|$)/;

/** Android's back button closes what lies over the page; the page is left once nothing does. */
@Injectable({ providedIn: 'root' })
export class BackButton {
  private readonly app = inject(APP_PROVIDER);
  private readonly events = inject(APP_EVENTS);
  private readonly dialogs = inject(DialogOpener);
  private readonly document = inject(DOCUMENT);

  follow(): void {
    this.events.back$.subscribe(() => {
      // Only what lies on top takes Escape, an open list too.
      const escape = new KeyboardEvent('keydown', { keyCode: 27, bubbles: true, cancelable: true });
      const isTaken = !this.document.body.dispatchEvent(escape);
      if (isTaken) return;
      if (!this.dialogs.isOpen) return this.leavePage();
      // Some dialogs are closed by their cross alone. A question that must be answered has none.
      const dialog = Array.from(this.document.querySelectorAll('.dlg')).at(-1);
      dialog?.querySelector<HTMLElement>('.close')?.click();
    });
  }

  /**
   * A journey's step has an arrow of its own, which knows what comes before it even after the page has loaded anew.
   * The browser's history holds the steps of a journey that is over: each would lead to its start again.
   */
  private leavePage(): void {
    const { currentUrl, isAuthenticated, previousUrl } = this.app;
    const arrow = this.document.querySelector<HTMLElement>('.journey > .bar > button');
    if (arrow) arrow.click();
    else if (FIRST_PAGES.test(currentUrl)) this.events.minimize();
    else if (previousUrl || !isAuthenticated) this.app.back();
    else this.app.navigate(['/dashboard']);
  }
}
