/** The clock of the saver's device may be ahead. */
const GRACE_MS = 24 * 3_600_000;

/**
 * Whether the token of a link may still be used: not when it is empty, nor when it says itself that it expired more than
 * a day ago. Only the back end knows the rest.
 */
export function validateToken(token: string | null | undefined): boolean {
  if (!token) return false;
  try {
    const claims = token.split('.')[1] ?? '';
    const { exp } = JSON.parse(atob(claims.replace(/-/g, '+').replace(/_/g, '/'))) as { exp?: unknown };
    return typeof exp !== 'number' || exp * 1000 + GRACE_MS > Date.now();
  } catch {
    return true;
  }
}
