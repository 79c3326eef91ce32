/** Names of browsers as they stand in the header "User-Agent"; the first that is found counts. */
const BROWSERS: readonly [mark: string, name: string][] = [
  ['Edg', 'Edge'],
  ['OPR', 'Opera'],
  ['Firefox', 'Firefox'],
  ['Chrome', 'Chrome'],
  ['Version', 'Safari'],
];

export function browserOf(userAgent: string) {
  const [mark = '', name = null] = BROWSERS.find(([each]) => userAgent.includes(`${each}/`)) ?? [];
  return {
    name,
    version: userAgent.match(new RegExp(`${mark}/([\\d.]+)`))?.[1] ?? null,
    osVersion:
      userAgent.match(/(?:Android|OS X|iPhone OS|Windows NT) ([\d._]+)/)?.[1]?.replaceAll('_', '.') ?? null,
  };
}
