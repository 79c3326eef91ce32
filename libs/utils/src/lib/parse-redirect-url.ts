export interface ParsedRedirect {
  url: string;
  queryParams?: Record<string, string>;
}

/**
 * Splits an address of the application into path and query, so that the router can open it.
 * A value ends at its next "=", a "+" stays a "+". Throws on a malformed percent escape; what is no text comes back as it is.
 */
export function parseRedirectUrl(address: string): ParsedRedirect;
export function parseRedirectUrl<T>(address: T): ParsedRedirect | T;
export function parseRedirectUrl(address: unknown): unknown {
  if (typeof address !== 'string') return address;
  const [url = '', query] = address.split('?');
  if (query === undefined) return { url };
  const items = query.split('&').filter(item => item !== '');
  return {
    url,
    queryParams: Object.fromEntries(
      items.map(item => {
        const [name = '', value = ''] = item.split('=');
        return [name, decodeURIComponent(value)];
      }),
    ),
  };
}
