/*
 * Shows the logo of the configured company, or a notice in two languages when a configuration
 * error is recorded. Both come in as signals that start undefined, so the page is blank until one
 * of them has a value. The error is tested first and hides the logo even if a configuration is
 * there.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { ErrorConfigEnum } from '../core/error-handler/error-codes';
import { ERROR_PROVIDER } from '../core/error-handler/error.provider';

@Component({
  selector: 'app-connexion',
  template: `
    <main>
      @if (closed()) {
        <p>Service indisponible. Veuillez vous reconnecter ultérieurement</p>
        <p lang="en">Services are unavaible, please try again later.</p>
      } @else if (config(); as config) {
        <h1 class="logo">
          <span class="sr">{{ config.labelTc }}</span>
        </h1>
      }
    </main>
  `,
  styles: `
    main {
      padding: var(--qeb-5) var(--qeb-gutter);
    }
    .logo {
      width: var(--qeb-edition-logo-width);
      height: 32px;
      background: var(--qeb-edition-logo) left center / auto 32px no-repeat;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionComponent {
  /**
   * `toSignal` needs an injection context, hence the field initialiser; it unsubscribes with the
   * component.
   */
  protected readonly config = toSignal(inject(CONFIG_PROVIDER).getConfig());
  /** Without a configuration nobody can sign in. */
  protected readonly closed = toSignal(
    inject(ERROR_PROVIDER).getError({ name: ErrorConfigEnum.CONFIG_ERROR }),
  );
}
