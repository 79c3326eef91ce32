/** The path segments that hold secret tokens. */
const SECRETS: [found: RegExp, shown: string][] = [
  [/\b(public\/(?:shorty|sso|sso-redirect-new|benify|push)|password-reset)\/[^\s/?#"')]+/g, '$1/***'],
  [/(\w:\/\/)[^\s/@]+@/g, '$1'],
  [/([^\s?])\?[^\s?"')]+/g, '$1'],
];

function withoutSecrets(text: string): string {
  return SECRETS.reduce((kept, [found, shown]) => kept.replace(found, shown), text);
}

/** Addresses become their path: no site, no query, no token. */
function masked(text: string): string {
  return withoutSecrets(text).replace(/\b[a-z][\w+.-]*:\/\/[^\s/#]*/gi, '');
}

/**
 * The only way to the console. What is written there can be read by outside scripts and over a shoulder:
 * every address in a text is masked, so that callers need not think of it.
 */
export const log = {
  info(text: string): void {
    console.info(masked(text));
  },
  warn(text: string): void {
    console.warn(masked(text));
  },
  /** `cause` is written as text, since an error object can carry a whole answer of the back end. */
  error(text: string, cause?: unknown): void {
    const trace = cause instanceof Error ? (cause.stack ?? cause.message) : messageOf(cause);
    console.error(masked(text), ...(trace ? [withoutSecrets(trace)] : []));
  },
};

function messageOf(cause: unknown): string {
  return typeof cause === 'object' && cause && 'message' in cause
    ? String(cause.message)
    : String(cause ?? '');
}
