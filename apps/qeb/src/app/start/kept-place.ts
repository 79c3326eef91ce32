import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router, Scroll } from '@angular/router';
import { EMPTY, filter, fromEvent, merge, Observable, switchMap, takeUntil, timer } from 'rxjs';

/** How long a page may take to be drawn, in milliseconds. */
const PATIENCE = 5000;

/**
 * The router leads a saver who comes back to her place in the page, once. On a busy phone the page is still too short
 * then: she is led there as soon as it is long enough, unless she has begun to move in it herself.
 */
@Injectable()
export class KeptPlace {
  private readonly document = inject(DOCUMENT);

  constructor() {
    inject(Router)
      .events.pipe(
        filter(event => event instanceof Scroll),
        switchMap(({ position }) => this.reached(position?.[1] ?? 0)),
        takeUntilDestroyed(),
      )
      .subscribe(top => scrollTo({ top, behavior: 'instant' }));
  }

  private reached(top: number): Observable<number> {
    const { body, documentElement: page } = this.document;
    const isShort = () => page.scrollHeight - page.clientHeight < top;
    if (!isShort()) return EMPTY;
    const moves = ['wheel', 'pointerdown', 'keydown'].map(name => fromEvent(this.document, name));
    return new Observable<number>(reader => {
      const watch = new ResizeObserver(() => {
        if (isShort()) return;
        reader.next(top);
        reader.complete();
      });
      watch.observe(body);
      return () => watch.disconnect();
    }).pipe(takeUntil(merge(timer(PATIENCE), ...moves)));
  }
}
