/** Most browsers also name the ones that they descend from: the first mark that is found counts. */
const BROWSERS: readonly [mark: RegExp, name: string][] = [
  [/\bEdg(?:A|iOS)?\/([\d.]+)/, 'Edge'],
  [/\bOPR\/([\d.]+)/, 'Opera'],
  [/(?:Firefox|FxiOS)\/([\d.]+)/, 'Firefox'],
  [/(?:Chrome|CriOS)\/([\d.]+)/, 'Chrome'],
  [/\bVersion\/([\d.]+)/, 'Safari'],
];

/** The browser that describes itself so, as in the header "User-Agent"; undefined for one that we don't know. */
export function readBrowser(userAgent: string): { name: string; version: string } | undefined {
  for (const [mark, name] of BROWSERS) {
    const version = mark.exec(userAgent)?.[1];
    if (version) return { name, version };
  }
  return undefined;
}
