import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngxs/store';
import { isUnanswered } from '@zuv/services';
import { defer, firstValueFrom, map, merge } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import { CONFIG_PROVIDER } from '../config/config.provider';
import { ErrorSecurityEnum } from '../error-handler/error-codes';
import { ERROR_PROVIDER } from '../error-handler/error.provider';
import { REQUEST_FAILED } from '../error-handler/global-error-handler';
import { Logout } from './auth.action';
import { AuthState } from './auth.state';
import { readCallback } from './callback-url';
import type { SsoLogin } from './security.model';
import { SignInRoad } from './sign-in-road';

/** Signs in a saver whom another site hands over. However it ends, it leaves the address that holds the token. */
@Injectable({ providedIn: 'root' })
export class SingleSignOn {
  private readonly app = inject(APP_PROVIDER);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly errors = inject(ERROR_PROVIDER);
  private readonly road = inject(SignInRoad);
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  async signIn(sso: SsoLogin, callbackUrl: string | null): Promise<void> {
    const wasSignedIn = this.app.isAuthenticated;
    // The token of an adviser is that of his own session: it is good only while that goes on.
    const isAdviser = !!sso.loginClone;
    if (wasSignedIn) await this.signOut({ inThisWindowAlone: isAdviser });
    const refusal = await firstValueFrom(
      merge(
        this.errors.getErrors([{ name: ErrorSecurityEnum.SECURITY_AUTHENTICATE }]),
        defer(() => this.app.setAuthTokenForSsoAccess(sso)).pipe(map(() => undefined)),
      ),
    );
    const session = this.store.selectSnapshot(AuthState.authentication);
    // or a refused token would go on with somebody else's session
    if (!session && wasSignedIn && isAdviser) await this.signOut();
    const status = refusal?.status ?? 401; // a token that can't be part of an address is refused here
    if (status === 406) return this.sayDeceased();
    if (isUnanswered({ status }) || status >= 500) return this.leaveFor('/connexion', REQUEST_FAILED.message);
    if (!session) return this.leaveFor('/connexion/expired');

    this.app.setRedirectUrl(readCallback(callbackUrl));
    await firstValueFrom(this.road.enter(session)).then(
      isAlive => (isAlive ? undefined : this.sayDeceased()),
      () => this.leaveFor('/dashboard'), // the page that was wanted can't be opened
    );
  }

  private async signOut({ inThisWindowAlone = false } = {}): Promise<void> {
    await firstValueFrom(this.store.dispatch(new Logout(inThisWindowAlone)));
  }

  private async sayDeceased(): Promise<void> {
    await this.leaveFor('/connexion?logout=true');
    this.app.showSnackBar({ message: `connexion#connexion.erreur_dead1.${this.config.configTCC}` });
  }

  /** With a `notice`, the sign-in page says why the saver has to sign in. */
  private async leaveFor(page: string, notice?: string): Promise<void> {
    await this.router.navigateByUrl(page, { replaceUrl: true, info: notice });
  }
}
