/** The page to open behind a single sign-on, as it travels: in base64. */
export function asCallback(path: string): string {
  return btoa(String.fromCharCode(...new TextEncoder().encode(path)));
}

/**
 * The page that an address asks for, or null when it is none of ours: whoever sends a saver here must not
 * be able to lead him on, signed in, to a page that only looks like one.
 */
export function readCallback(callback: string | null | undefined): string | null {
  try {
    const path = new TextDecoder('utf-8', { fatal: true }).decode(
      // an address turns a plain "+" into a blank
      Uint8Array.from(atob((callback ?? '').replaceAll(' ', '+')), char => char.charCodeAt(0)),
    );
    // browsers read "\" as "/", and drop line breaks and tabs
    return /^\/(?![/\\])[^\\\s]*$/.test(path) && isPage(path) ? path : null;
  } catch {
    return null;
  }
}

/** The router reads brackets as outlets, which no page has; and a sign-on that led to itself would never end. */
function isPage(address: string): boolean {
  const [path = ''] = address.split(/[?#]/);
  return !/[()]|^\/sso\b/.test(decodeURIComponent(path));
}
