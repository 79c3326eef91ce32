/*
 * Ends the session as soon as the component is built, then moves on to a sign-in page. The `info`
 * of the navigation that led here tells the cause, which decides the page, the message and how the
 * session is ended.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { finalize } from 'rxjs';
import { ENDED_BY_ITSELF, ENDED_ELSEWHERE, FOR_NEW_PASSWORD } from './auth.action';
import { Session } from './session';

/** Signs out. It shows nothing that depends on the slices which are emptied meanwhile. */
@Component({
  selector: 'app-logout',
  template: `
    <div class="busy" role="status">
      <i class="spin"></i>
      <span class="sr">{{ text }}</span>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class LogoutComponent {
  protected readonly text = inject(GLOSSIM_PROVIDER).translateKey('ui.page.logout.pending');

  constructor() {
    const router = inject(Router);
    // The router knows the current navigation only while it runs, so the cause is read before
    // anything is awaited.
    const cause = router.currentNavigation()?.extras.info;
    const info = cause === ENDED_BY_ITSELF ? 'connexion#connexion.session-terminee' : '';
    const page = cause === FOR_NEW_PASSWORD ? '/connexion/password-recovery' : '/connexion';
    // `finalize` runs on success and on failure alike, so the saver reaches the sign-in either
    // way. `replaceUrl` keeps Back from landing here again.
    inject(Session)
      .end({ endedElsewhere: cause === ENDED_ELSEWHERE })
      .pipe(
        finalize(
          () => void router.navigate([page], { queryParams: { logout: true }, replaceUrl: true, info }),
        ),
      )
      .subscribe();
  }
}
