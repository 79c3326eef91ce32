import { InjectionToken } from '@angular/core';

export interface Haptics {
  notify(kind: 'success' | 'warning'): void;
  vibrate(milliseconds: number): void;
}

export const HAPTICS = new InjectionToken<Haptics>('HAPTICS', {
  providedIn: 'platform',
  factory: () => ({ notify: () => undefined, vibrate: () => undefined }),
});
