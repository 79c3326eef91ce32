import { InjectionToken } from '@angular/core';
import { NEVER, type Observable } from 'rxjs';

/** The keyboard that a phone draws over the page. */
export interface SoftKeyboard {
  /** Dark, without its accessory bar, the page resized by the system. iOS only. */
  useOurStyle(): Promise<void>;
  /** True when it is about to show, false once it is gone. */
  readonly visible$: Observable<boolean>;
}

export const SOFT_KEYBOARD = new InjectionToken<SoftKeyboard>('SOFT_KEYBOARD', {
  providedIn: 'platform',
  factory: () => ({ useOurStyle: async () => undefined, visible$: NEVER }),
});
