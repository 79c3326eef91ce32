import { InjectionToken } from '@angular/core';
import type { PushMessage } from '../device';

/** What is said to the saver about push messages. */
export interface PushDialogs {
  /** Why the phone is about to ask whether he allows them. Done when he has read it. */
  explain(): Promise<void>;
  /** What he does without, and where he can allow them after all. */
  regret(): Promise<void>;
  show(message: PushMessage): void;
}

/** Loads them. */
export const PUSH_DIALOGS = new InjectionToken<() => Promise<PushDialogs>>('PUSH_DIALOGS');
