import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { defer, firstValueFrom, map, merge } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import { ErrorSecurityEnum } from '../error-handler/error-codes';
import { ERROR_PROVIDER } from '../error-handler/error.provider';
import { Logout } from './auth.action';
import { AuthState } from './auth.state';
import { readCallback } from './callback-url';
import type { SsoLogin } from './security.model';
import { SignInRoad } from './sign-in-road';

/** Where another site hands a saver over, with a token in the address. */
@Component({
  selector: 'app-sso-page',
  template: `
    <div class="busy" role="status">
      <i class="spin"></i>
      <span class="sr">{{ text }}</span>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SsoPageComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly errors = inject(ERROR_PROVIDER);
  private readonly road = inject(SignInRoad);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  protected readonly text = inject(GLOSSIM_PROVIDER).translateKey('ui.page.sso.pending');

  constructor() {
    const { queryParamMap } = inject(ActivatedRoute).snapshot;
    const authToken = queryParamMap.get('authToken') ?? '';
    const loginClone = queryParamMap.get('loginClone');
    void this.signIn({ authToken, ...(loginClone && { loginClone }) }, queryParamMap.get('callbackUrl'));
  }

  private async signIn(sso: SsoLogin, callbackUrl: string | null): Promise<void> {
    if (this.app.isAuthenticated) {
      // or a refused token would go on with somebody else's session
      await firstValueFrom(this.store.dispatch(new Logout()));
    }
    const accepted = await firstValueFrom(
      merge(
        this.errors.getErrors([{ name: ErrorSecurityEnum.SECURITY_AUTHENTICATE }]).pipe(map(() => false)),
        defer(() => this.app.setAuthTokenForSsoAccess(sso)),
      ),
    );
    const session = this.store.selectSnapshot(AuthState.authentication);
    if (!accepted || !session) {
      await this.router.navigateByUrl('/connexion/expired', { replaceUrl: true });
      return;
    }
    this.app.setRedirectUrl(readCallback(callbackUrl));
    if (!(await firstValueFrom(this.road.enter(session)))) {
      await this.router.navigateByUrl('/connexion?logout=true', { replaceUrl: true });
    }
  }
}
