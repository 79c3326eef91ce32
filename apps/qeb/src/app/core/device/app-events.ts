import { InjectionToken } from '@angular/core';
import { NEVER, type Observable } from 'rxjs';

/** What the phone tells the application about itself. A browser tells nothing. */
export interface AppEvents {
  /** An address of ours was opened on the phone while the application runs. */
  readonly urlOpened$: Observable<string>;
  /** The address that started the application. */
  launchUrl(): Promise<string | undefined>;
  /** False when the saver leaves the application of his own accord, not where it sends him out; true on return. */
  readonly active$: Observable<boolean>;
  /** Android's back button was pressed. Whoever listens decides what it does. */
  readonly back$: Observable<unknown>;
  /** Shows what the phone showed before. The application goes on behind it. */
  minimize(): void;
}

export const APP_EVENTS = new InjectionToken<AppEvents>('APP_EVENTS', {
  providedIn: 'platform',
  factory: () => ({
    urlOpened$: NEVER,
    launchUrl: async () => undefined,
    active$: NEVER,
    back$: NEVER,
    minimize: () => undefined,
  }),
});
