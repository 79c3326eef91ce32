import { type Device, DevicePlatform } from '@zuv/models';
import { capitalizeFirstLetter } from '@zuv/utils';

const SYSTEMS: Record<string, string> = { [DevicePlatform.ANDROID]: 'Android', [DevicePlatform.IOS]: 'iOs' };

/** The name that the saver has given it, else its browser, else its system. */
export function proposedName({ nomDuTerminal, navigateur, platform, osVersion }: Device): string {
  const name = nomDuTerminal || navigateur;
  if (name) return capitalizeFirstLetter(name);
  const [system = '', version] = [SYSTEMS[platform], osVersion ?? ''];
  return version.startsWith(system) ? version : `${system} ${version}`.trim();
}

/** A phone on which the saver has switched push approval on. */
export function isActivePhone({ platform, is2FAActive }: Device): boolean {
  return platform.toLowerCase() !== DevicePlatform.WEB && is2FAActive;
}
