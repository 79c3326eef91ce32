import { InjectionToken } from '@angular/core';
import { DevicePlatform } from '@zuv/models';

/** The phone shell puts `Capacitor` into the page before any script of ours runs. */
export function currentPlatform(): DevicePlatform {
  const shell = (globalThis as { Capacitor?: { getPlatform?(): string } }).Capacitor;
  const name = shell?.getPlatform?.();
  return name === DevicePlatform.ANDROID || name === DevicePlatform.IOS ? name : DevicePlatform.WEB;
}

/**
 * Device services are `providedIn: 'platform'` with their browser version;
 * on a phone `main.ts` hands Capacitor's versions (phone.ts) to the platform instead.
 */
export const PLATFORM = new InjectionToken<DevicePlatform>('PLATFORM', {
  providedIn: 'platform',
  factory: currentPlatform,
});

export const isPhone = (platform: DevicePlatform): boolean => platform !== DevicePlatform.WEB;
