import { frenchTime } from '@zuv/utils';

const HOUR = 3_600_000;

/** Hours between the clock of this device and the one in Paris. */
export function hoursFromParis(now = new Date()): number {
  const paris = new Date(frenchTime(now).replace(' ', 'T'));
  return Math.abs(paris.getTime() - new Date(now).setMilliseconds(0)) / HOUR;
}
