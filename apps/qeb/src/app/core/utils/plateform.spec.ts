import { getPlateform } from './plateform';

it.each([
  ['Mozilla/5.0 (Linux; Android 15)', 'Linux', 5, 'android'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 18_0)', 'iPhone', 5, 'ios'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15)', 'MacIntel', 5, 'ios'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15)', 'MacIntel', 0, 'web'],
])('"%s" on %s with %i touch points is "%s"', (userAgent, platform, maxTouchPoints, expected) => {
  vi.stubGlobal('navigator', { userAgent, platform, maxTouchPoints });
  expect(getPlateform()).toBe(expected);
  vi.unstubAllGlobals();
});
