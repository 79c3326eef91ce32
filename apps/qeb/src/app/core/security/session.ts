import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Observable } from 'rxjs';
import { CheckSessionRequest, Logout } from './auth.action';
import { AuthState } from './auth.state';
import { GetFerunToken, GetTempToken } from './hand-off.action';
import type { FerunRequest } from './security.model';

/** What components and directives may ask of the session. */
@Injectable({ providedIn: 'root' })
export class Session {
  private readonly store = inject(Store);

  /** Of whoever is signed in: an adviser has fewer than a saver. */
  get permissions(): readonly string[] {
    return this.store.selectSnapshot(AuthState.authentication)?.permissions ?? [];
  }

  /** Lengthens the session, or signs out when it has ended. */
  check(): void {
    this.store.dispatch(new CheckSessionRequest());
  }

  end({ endedElsewhere = false } = {}): Observable<void> {
    return this.store.dispatch(new Logout(endedElsewhere));
  }

  /** Opens a page of the web portal, signed in. */
  openPortal(path: string): void {
    this.store.dispatch(new GetTempToken(path));
  }

  /** Opens the partner's page about a fund. */
  openFerun(request: FerunRequest): void {
    this.store.dispatch(new GetFerunToken(request));
  }
}
