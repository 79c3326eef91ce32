import type { GlossimConfig } from '@zuv/comp';
import { environment } from '../../../environments/environment';
import { currentBaseUrl } from './base-url';

/** Where the texts come from: the back end in use. */
export class MyGlossimFactory implements GlossimConfig {
  get backEndApiURI(): string {
    return currentBaseUrl();
  }

  get production(): boolean {
    return environment.production;
  }

  get basicAuth(): string | null {
    return environment.basicAuth;
  }

  get web(): boolean {
    return environment.name === 'web';
  }
}
