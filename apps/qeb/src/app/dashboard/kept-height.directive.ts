import { DestroyRef, Directive, effect, ElementRef, inject, input, signal } from '@angular/core';
import { browserStorage } from '../core/utils/browser-storage';

const storage = browserStorage('localStorage');
/** Width of the window and height of the element. */
const KEY = 'accueil.place';
/** Milliseconds that the last block has to be drawn in. */
const DRAWING = 1000;

/**
 * As high from the start as it was the last time, until it is complete: what comes late finds its place kept, and
 * pushes nothing away that the saver is about to press.
 */
@Directive({
  selector: '[appKeptHeight]',
  host: { '[style.min-height.px]': 'height()', '(click)': 'watch.disconnect()' },
})
export class KeptHeightDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly isComplete = input.required<boolean>({ alias: 'appKeptHeight' });

  protected readonly height = signal(lastHeight());
  /** Until the first press: what the saver unfolds is closed the next time. */
  protected readonly watch = new ResizeObserver(() =>
    storage.setItem(KEY, `${innerWidth} ${this.element.getBoundingClientRect().height}`),
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => this.watch.disconnect());
    effect(onCleanup => {
      if (!this.isComplete()) return;
      const drawn = setTimeout(() => {
        this.height.set(0);
        this.watch.observe(this.element);
      }, DRAWING);
      onCleanup(() => clearTimeout(drawn));
    });
  }
}

function lastHeight(): number {
  const [width, height = 0] = (storage.getItem(KEY) ?? '').split(' ').map(Number);
  return width === innerWidth ? height : 0;
}
