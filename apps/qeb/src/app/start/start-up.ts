import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngxs/store';
import { firstValueFrom } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { showNotice } from '../core/app/notice';
import { ConfigRequest } from '../core/config/config.action';
import { CheckSessionRequest } from '../core/security/auth.action';
import { log } from '../core/utils/log';

/** What the first screen needs. Creating this service sends all the requests; the root component awaits them. */
@Injectable({ providedIn: 'root' })
export class StartUp {
  private readonly document = inject(DOCUMENT);
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly app = inject(APP_PROVIDER);

  readonly configuration = this.done(new ConfigRequest());
  readonly texts = this.app.initGlossim().catch(() => this.offerNewStart());
  readonly session = this.done(new CheckSessionRequest());

  constructor() {
    // in the constructor, since a loader may inject
    this.loadFirstArea().catch(() => undefined); // the router meets the same failure, and tells it
  }

  /** The start goes on after a failure, or nobody would see the notice. */
  private done(request: object): Promise<unknown> {
    return firstValueFrom(this.store.dispatch(request), { defaultValue: undefined }).catch((error: unknown) =>
      log.error('Something is missing at the start', error),
    );
  }

  /** No page opens without its texts, so this never resolves. What there is to say can't be one of them. */
  private offerNewStart(): Promise<never> {
    showNotice(this.document, 'Le site n’a pas pu se charger. / The site could not load.', [
      'Réessayer / Try again',
      () => this.document.location.reload(),
    ]);
    return new Promise(() => undefined);
  }

  /** Loads the first area's chunk in parallel with the start-up requests. */
  private async loadFirstArea(): Promise<void> {
    const [area = 'connexion'] = this.app.currentUrl.split(/[/?]/).filter(Boolean);
    await this.router.config.find(({ path }) => path === area)?.loadChildren?.();
  }
}
