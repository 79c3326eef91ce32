import { type DestroyRef, DOCUMENT, inject, Injectable } from '@angular/core';
import { defer, finalize, type Observable } from 'rxjs';

/** What makes the browser ask whether she wants to leave; older ones read the value. */
const ask = (event: BeforeUnloadEvent): void => {
  event.preventDefault();
  event.returnValue = true;
};

/** The orders that the saver has confirmed, and that the back end hasn't answered yet. */
@Injectable({ providedIn: 'root' })
export class OpenOrders {
  private readonly window = inject(DOCUMENT).defaultView!;
  private readonly screens: DestroyRef[] = [];

  /** The screen that confirmed one still shows: it will tell what has become of it. */
  get areAwaitedHere(): boolean {
    return this.screens.some(screen => !screen.destroyed);
  }

  follow<T>(answer: Observable<T>, screen: DestroyRef): Observable<T> {
    return defer(() => {
      this.screens.push(screen);
      // Only meanwhile: with this listener, Firefox keeps no page for "back".
      this.window.addEventListener('beforeunload', ask);
      return answer.pipe(
        finalize(() => {
          this.screens.splice(this.screens.indexOf(screen), 1);
          if (!this.screens.length) this.window.removeEventListener('beforeunload', ask);
        }),
      );
    });
  }
}
