import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { finalize } from 'rxjs';
import { Logout } from './auth.action';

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
    inject(Store)
      .dispatch(new Logout())
      .pipe(
        finalize(
          () => void router.navigate(['/connexion'], { queryParams: { logout: true }, replaceUrl: true }),
        ),
      )
      .subscribe();
  }
}
