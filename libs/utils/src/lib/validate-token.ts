/**
 * Whether the token of a link may still be used: not when it is empty, nor when it says itself that it has expired.
 * Only the back end knows the rest.
 */
export function validateToken(token: string | null | undefined): boolean {
  if (!token) return false;
  try {
    const claims = token.split('.')[1] ?? '';
    const { exp } = JSON.parse(atob(claims.replace(/-/g, '+').replace(/_/g, '/'))) as { exp?: unknown };
    return typeof exp !== 'number' || exp * 1000 > Date.now();
  } catch {
    return true;
  }
}
