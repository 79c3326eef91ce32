import type { Device } from '@zuv/models';
import { capitalizeFirstLetter, getBrowserName } from '@zuv/utils';

export type DeviceState = 'banned' | 'trusted' | 'untrusted' | 'unknown';

export function deviceState({ terminalBloque, terminalDeConfiance }: Device): DeviceState {
  if (terminalBloque) return 'banned';
  if (terminalDeConfiance) return 'trusted';
  return terminalDeConfiance === false ? 'untrusted' : 'unknown';
}

const STATUS_ICONS: Record<DeviceState, { current: string; other: string }> = {
  banned: { current: 'ban-solid.svg', other: 'ban-solid.svg' },
  trusted: { current: 'check-solid.svg', other: '' },
  untrusted: { current: 'exclamation-triangle-solid.svg', other: 'triangle.svg' },
  unknown: { current: 'question-circle.svg', other: '' },
};

/** Empty when the device shows none. */
export function statusIcon(device: Device, isCurrent: boolean): string {
  return STATUS_ICONS[deviceState(device)][isCurrent ? 'current' : 'other'];
}

const OTHER_BROWSER = 'Autre';
const VENDORS = { google: 'Chrome', mozilla: 'Firefox', microsoft: 'Edge', opera: 'Opera', apple: 'Safari' };

export function getBrowserNameFromManufacturer(manufacturer: string | null = ''): string {
  const vendor = manufacturer?.toLowerCase() ?? '';
  return Object.entries(VENDORS).find(([word]) => vendor.includes(word))?.[1] ?? OTHER_BROWSER;
}

/** What kind of device it is: the key of a text, and the name that fills it. */
export function deviceLabel(device: Device, isCurrent: boolean): { key: string; name?: string } {
  const { navigateur, platform, manufacturer } = device;
  if (!navigateur && platform !== 'web') {
    return { key: 'shared#ui.shared.device.application', name: platform === 'ios' ? 'iOS' : 'Android' };
  }
  const name =
    navigateur ||
    (isCurrent ? getBrowserName() : getBrowserNameFromManufacturer(manufacturer)) ||
    OTHER_BROWSER;
  return name === OTHER_BROWSER
    ? { key: 'shared#ui.shared.device.other-browser' }
    : { key: 'shared#ui.shared.device.browser', name: capitalizeFirstLetter(name) };
}
