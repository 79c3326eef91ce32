import { DevicePlatform } from '@zuv/models';
import { environment } from '../../../environments/environment';

/** Guesses the platform from what the browser says of itself. */
export function getPlateform(): DevicePlatform {
  const agent = navigator.userAgent.toLowerCase();
  if (agent.includes('android')) return DevicePlatform.ANDROID;
  if (/ios|iphone|ipad/.test(agent)) return DevicePlatform.IOS;
  // A tablet may call itself a desktop computer; no such computer has a touch screen.
  const tablet = navigator.platform === 'MacIntel' && navigator.maxTouchPoints > 1;
  return tablet && environment.name !== 'web' ? DevicePlatform.IOS : DevicePlatform.WEB;
}
