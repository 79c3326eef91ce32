import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { finalize } from 'rxjs';
import { ENDED_ELSEWHERE, Session } from './session';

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
    inject(Session)
      .end({ endedElsewhere: router.currentNavigation()?.extras.info === ENDED_ELSEWHERE })
      .pipe(
        finalize(
          () => void router.navigate(['/connexion'], { queryParams: { logout: true }, replaceUrl: true }),
        ),
      )
      .subscribe();
  }
}
