import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { catchError, map, type Observable, of } from 'rxjs';
import { AuthState } from './auth.state';
import { SecurityService } from './security.service';

/** From this many wrong passwords on none is right any more, until the saver has a new one. */
export const MAX_FAILURES = 3;

@Injectable({ providedIn: 'root' })
export class PasswordFailures {
  private readonly security = inject(SecurityService);
  private readonly store = inject(Store);

  /** Whether the saver who is signed in has reached them. Without an answer he may try again. */
  areTooMany(): Observable<boolean> {
    const login = this.store.selectSnapshot(AuthState.authentication)?.login ?? '';
    return this.security.authenticateFails(login).pipe(
      map(failures => failures >= MAX_FAILURES),
      catchError(() => of(false)),
    );
  }
}
