import { DOCUMENT, inject, Injectable } from '@angular/core';
import { DialogOpener } from '../shared/dialog/dialog-opener';

/** The second tap of two comes this soon after the first, in milliseconds, and this near to it, in pixels. */
const SOON = 500;
const NEAR = 30;

/**
 * Many people double-click everything. Their second press falls on whatever has come into the first one's place: a key of
 * the keypad, an answer to the next question, the scrim of a dialog. It counts only where nothing has changed, so that
 * keys and arrows can be pressed fast, and never sends a form again.
 */
@Injectable({ providedIn: 'root' })
export class DoublePress {
  private readonly document = inject(DOCUMENT);
  private readonly dialogs = inject(DialogOpener);
  /** The last press that counted, what it fell on, and how many dialogs were open then. */
  private last?: MouseEvent;
  private pressed?: Element;
  private dialogCount = 0;

  follow(): void {
    this.document.addEventListener('click', event => this.take(event), { capture: true });
  }

  private take(event: MouseEvent): void {
    if (!event.detail) return; // by the keyboard, or by a script
    const pressed = controlOf(event.target as Element);
    if (this.isSecond(event) && !this.isMeant(pressed)) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else {
      this.last = event;
      this.pressed = pressed;
      this.dialogCount = this.dialogs.count;
    }
  }

  /**
   * Browsers count quick presses in `detail`. Safari doesn't count those of a finger, and Android also counts on from one
   * key of the keypad to the next. Who goes on pressing means it.
   */
  private isSecond({ detail, timeStamp, clientX, clientY }: MouseEvent): boolean {
    const { last } = this;
    if (!last || Math.hypot(clientX - last.clientX, clientY - last.clientY) > NEAR) return false;
    const isSoon = timeStamp - last.timeStamp < SOON;
    return detail === 2 || (isSoon && (detail > 1 || navigator.maxTouchPoints > 0));
  }

  private isMeant(pressed?: Element): boolean {
    if (this.dialogs.count !== this.dialogCount) return false;
    if (pressed === this.pressed) return (pressed as HTMLButtonElement | undefined)?.type !== 'submit';
    // A new password is typed on one keypad and repeated on the next, without a pause.
    if (pressed?.closest('.keys') && this.pressed?.closest('.keys')) return true;
    // A quick finger may go on to the key beside: then the first one is still where it was.
    const { clientX, clientY } = this.last!;
    return controlOf(this.document.elementFromPoint(clientX, clientY)) === this.pressed;
  }
}

/** A label hands its press on to its field: both are one. */
function controlOf(element: Element | null): Element | undefined {
  return element?.closest('a, button, label') ?? (element as HTMLInputElement | null)?.labels?.[0];
}
