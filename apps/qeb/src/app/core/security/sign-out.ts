import { inject, Injectable } from '@angular/core';
import { catchError, from, map, mergeMap, type Observable, of, tap, timeout } from 'rxjs';
import { PREFERENCES } from '../device';
import { SecurityService } from './security.service';

/**
 * Preference key that marks a sign-out which the back end hasn't confirmed, or holds the moment when one is due.
 * index.html reads it too.
 */
const MARK = 'unfinishedLogout';
const PATIENCE = 10_000;

/** Ends the session at the back end. As long as that fails, its cookie would sign the saver in again. */
@Injectable({ providedIn: 'root' })
export class SignOut {
  private readonly security = inject(SecurityService);
  private readonly preferences = inject(PREFERENCES);

  /** False when nobody has answered. */
  end(): Observable<boolean> {
    void this.preferences.set(MARK, 'true');
    this.security.abortSession().subscribe({ error: () => undefined });
    return this.security.logout().pipe(
      timeout(PATIENCE),
      map(() => true),
      catchError((failure: { status?: number }) => of(failure.status === 401)), // there is no session
      tap(ended => ended && this.forget()),
    );
  }

  /** For a page that may be gone by then: the next one ends the session first, unless `forget` is called before. */
  endAt(moment: number): void {
    void this.preferences.set(MARK, String(moment));
  }

  /** Repeats a sign-out that had no answer, and makes up for one that was due. False as long as it has no answer. */
  finish(): Observable<boolean> {
    return from(this.preferences.get(MARK)).pipe(
      mergeMap(mark => {
        const isDue = mark && !(Number(mark) > Date.now());
        if (isDue) return this.end();
        this.forget();
        return of(true);
      }),
    );
  }

  /** A new session has taken the place of the one that was to end, or the saver is back in time. */
  forget(): void {
    void this.preferences.remove(MARK);
  }
}
