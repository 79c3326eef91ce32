import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, ofActionDispatched } from '@ngxs/store';
import { filter, fromEvent } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { AuthLoginSuccess, Logout } from '../core/security/auth.action';
import { ENDED_ELSEWHERE } from '../core/security/auth.action';
import { Session } from '../core/security/session';
import { browserStorage } from '../core/utils/browser-storage';

const NEWS = 'zuv.sessionNews';
type News = 'signed in' | 'signed out';

/** The windows of a browser share one cookie: each tells the others of a sign-in and a sign-out. */
@Injectable({ providedIn: 'root' })
export class OtherWindows {
  private readonly actions = inject(Actions);
  private readonly app = inject(APP_PROVIDER);
  private readonly router = inject(Router);
  private readonly session = inject(Session);
  private readonly storage = browserStorage('localStorage');

  follow(): void {
    this.actions.pipe(ofActionDispatched(AuthLoginSuccess)).subscribe(() => this.tell('signed in'));
    this.actions
      .pipe(
        ofActionDispatched(Logout),
        filter(({ endedElsewhere }) => !endedElsewhere),
      )
      .subscribe(() => this.tell('signed out'));
    fromEvent<StorageEvent>(window, 'storage')
      .pipe(filter(({ key }) => key === NEWS && this.app.isAuthenticated))
      .subscribe(({ newValue }) => this.hear(newValue as News | null));
    // Back from another site, the browser may show this page as it was left: it has heard nothing meanwhile.
    fromEvent<PageTransitionEvent>(window, 'pageshow')
      .pipe(filter(({ persisted }) => persisted && this.app.isAuthenticated))
      .subscribe(() => this.session.check());
  }

  /** Only the other windows get the event of this change. Nothing stays in the storage. */
  private tell(news: News): void {
    this.storage.setItem(NEWS, news);
    this.storage.removeItem(NEWS);
  }

  private hear(news: News | null): void {
    if (news === 'signed in') {
      this.session.check();
    } else if (news === 'signed out') {
      // No check here: the back end may not have answered the sign-out yet, or may never.
      void this.router.navigateByUrl('/logout', { info: ENDED_ELSEWHERE });
    }
  }
}
