import { Directive, effect, input, signal } from '@angular/core';

/** Longer than the way to the next key. */
const PAUSE = 600;

/**
 * A text that changes while the saver types, and that a screen reader says: it waits for a pause, so that no sentence
 * is cut off by the next one. The first text stands there at once, and an empty one takes the last away at once.
 *
 *     <p [appSaid]="reason()"></p>
 */
@Directive({ selector: '[appSaid]', host: { 'aria-live': 'polite', '[textContent]': 'said()' } })
export class SaidDirective {
  readonly text = input.required<string>({ alias: 'appSaid' });

  protected readonly said = signal('');

  constructor() {
    let isFirst = true;
    effect(onCleanup => {
      const text = this.text();
      if (isFirst || !text) this.said.set(text);
      else {
        const pause = setTimeout(() => this.said.set(text), PAUSE);
        onCleanup(() => clearTimeout(pause));
      }
      isFirst = false;
    });
  }

  /** For who has pressed a button meanwhile: the answer doesn't wait. */
  sayNow(): void {
    this.said.set(this.text());
  }
}
