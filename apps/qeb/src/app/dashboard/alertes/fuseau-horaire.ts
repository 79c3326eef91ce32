import { frenchTime } from '@zuv/utils';

const HOUR = 3_600_000;

/** Hours between the clock of this device and the one in Paris. */
export function hoursFromParis(): number {
  const now = new Date();
  const paris = new Date(frenchTime(now).replace(' ', 'T'));
  return Math.abs(paris.getTime() - now.setMilliseconds(0)) / HOUR;
}
