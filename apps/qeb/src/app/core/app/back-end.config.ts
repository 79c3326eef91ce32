import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { ApiConfig } from '@zuv/services';
import { isPhone, PLATFORM } from '../device';
import { AppState } from './app.state';

/** The address in use, read at each request: a sign-in can move it. */
@Injectable()
export class BackEndConfig implements ApiConfig {
  private readonly store = inject(Store);
  readonly web = !isPhone(inject(PLATFORM));

  get url(): string {
    return this.store.selectSnapshot(AppState.baseUrl);
  }
}
