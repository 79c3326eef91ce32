/** Undefined for what is no address. `URL.parse` and `URL.canParse` are missing on telephones that stay with iOS 16. */
export function readUrl(address: string, base?: string): URL | undefined {
  try {
    return new URL(address, base);
  } catch {
    return undefined;
  }
}
