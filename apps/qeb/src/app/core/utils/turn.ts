import { defer, delayWhen, type Observable, switchMap } from 'rxjs';

/** Longest wait for an idle moment, in milliseconds. */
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

/** Sends the request in one idle turn and emits each answer in another, so that each is rendered in its own frame. */
export function inTurns<T>(ask: () => Observable<T>): Observable<T> {
  return defer(turn).pipe(switchMap(ask), delayWhen(turn));
}

/** Waits until the browser is idle. */
function idle(): Promise<void> {
  return new Promise(done => {
    // Safari has no such call.
    if ('requestIdleCallback' in window) requestIdleCallback(() => done(), { timeout: PATIENCE });
    else setTimeout(done);
  });
}
