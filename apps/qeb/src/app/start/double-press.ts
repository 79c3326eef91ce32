import { DOCUMENT, inject, Injectable } from '@angular/core';
import { DialogOpener } from '../shared/dialog/dialog-opener';

/** The second tap of two comes this soon after the first, in milliseconds, and this near to it, in pixels. */
const SOON = 500;
const NEAR = 30;

/**
 * Many people double-click everything. Their second press falls on whatever has come into the first one's place: a key of
 * the keypad, an answer to the next question, the scrim of a dialog. It counts only where nothing has changed, so that
 * keys and arrows can be pressed fast, and never sends a form.
 */
@Injectable({ providedIn: 'root' })
export class DoublePress {
  private readonly document = inject(DOCUMENT);
  private readonly dialogs = inject(DialogOpener);
  private last?: MouseEvent;
  /** What the last press that counted fell on, and how many dialogs were open then. */
  private pressed?: Element;
  private dialogCount = 0;

  follow(): void {
    this.document.addEventListener('click', event => this.take(event), { capture: true });
  }

  private take(event: MouseEvent): void {
    if (!event.detail) return; // by the keyboard, or by a script
    const target = event.target as HTMLInputElement;
    // a label hands its press on to its field
    const pressed = target.closest('a, button, label') ?? target.labels?.[0];
    const { count } = this.dialogs;
    const isSame = pressed === this.pressed && count === this.dialogCount;
    const isSecond = this.isSecond(event);
    this.last = event;
    if (isSecond && (!isSame || (pressed as HTMLButtonElement | undefined)?.type === 'submit')) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else {
      this.pressed = pressed;
      this.dialogCount = count;
    }
  }

  /**
   * Browsers count quick presses in `detail`. Safari doesn't count those of a finger, and Android also counts on from one
   * key of the keypad to the next.
   */
  private isSecond({ detail, timeStamp, clientX, clientY }: MouseEvent): boolean {
    const { last } = this;
    if (!last || Math.hypot(clientX - last.clientX, clientY - last.clientY) > NEAR) return false;
    return detail > 1 || (navigator.maxTouchPoints > 0 && timeStamp - last.timeStamp < SOON);
  }
}
