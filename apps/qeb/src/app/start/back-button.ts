import { DOCUMENT, inject, Injectable } from '@angular/core';
import { APP_EVENTS } from '../core/device';
import { DialogOpener } from '../shared/dialog/dialog-opener';

/** Android's back button closes what lies over the page; the page is left once nothing does. */
@Injectable({ providedIn: 'root' })
export class BackButton {
  private readonly events = inject(APP_EVENTS);
  private readonly dialogs = inject(DialogOpener);
  private readonly document = inject(DOCUMENT);

  follow(): void {
    this.events.back$.subscribe(() => {
      // Only what lies on top takes Escape, an open list too.
      const escape = new KeyboardEvent('keydown', { keyCode: 27, bubbles: true, cancelable: true });
      const isTaken = !this.document.body.dispatchEvent(escape);
      if (isTaken) return;
      if (!this.dialogs.isOpen) return this.document.defaultView?.history.back();
      // Some dialogs are closed by their cross alone. A question that must be answered has none.
      const dialog = Array.from(this.document.querySelectorAll('.dlg')).at(-1);
      dialog?.querySelector<HTMLElement>('.close')?.click();
    });
  }
}
