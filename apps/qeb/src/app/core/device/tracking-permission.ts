import { InjectionToken } from '@angular/core';

export type TrackingAnswer = 'authorized' | 'denied' | 'restricted' | 'notDetermined';

/** iOS asks the saver before an application may follow him. Elsewhere nobody asks. */
export interface TrackingPermission {
  ask(): Promise<TrackingAnswer>;
}

export const TRACKING_PERMISSION = new InjectionToken<TrackingPermission>('TRACKING_PERMISSION', {
  providedIn: 'platform',
  factory: () => ({ ask: async () => 'notDetermined' }),
});
