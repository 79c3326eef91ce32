/*
 * Shows the login kept in the auth state, read from the store as a signal, with a link to
 * `/logout`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { Store } from '@ngxs/store';
import { AuthState } from '../core/security/auth.state';
import { TradComponent } from '../shared/glossim/trad.component';

/** Says who is signed in. */
@Component({
  selector: 'app-session',
  imports: [RouterLink, TradComponent],
  template: `
    <main>
      <h1><trad key="ui.page.session.signed_in" [interpolation]="{ login: login() }" /></h1>
      <a routerLink="/logout"><trad key="ui.component.keep_alive.leave" /></a>
    </main>
  `,
  styles: `
    main {
      padding: var(--qeb-5) var(--qeb-gutter);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SessionComponent {
  private readonly session = inject(Store).selectSignal(AuthState.authentication);
  /**
   * A plain function, but the template still follows the signal that it reads. Without a session
   * it gives undefined instead of failing.
   */
  protected readonly login = () => this.session()?.login;
}
