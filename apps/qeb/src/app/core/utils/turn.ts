import { defer, delayWhen, type Observable, switchMap } from 'rxjs';

/** Milliseconds after which a page that is never at rest goes on all the same. */
const PATIENCE = 100;

let last = Promise.resolve();

/**
 * Waits for a frame of one's own, first come, first served. Work that a slow phone can't do within one frame is cut
 * into pieces, and each takes its turn: between them the page follows the saver's finger.
 */
export function turn(): Promise<void> {
  last = last.then(() => new Promise(requestAnimationFrame)).then(idle);
  return last;
}

/** Asks in a turn, and hands each answer on in another: what it brings is drawn in a frame of its own. */
export function inTurns<T>(ask: () => Observable<T>): Observable<T> {
  return defer(turn).pipe(switchMap(ask), delayWhen(turn));
}

/** Lets the page do what is more urgent. */
function idle(): Promise<void> {
  return new Promise(done => {
    // Safari has no such call.
    if ('requestIdleCallback' in window) requestIdleCallback(() => done(), { timeout: PATIENCE });
    else setTimeout(done);
  });
}
