import type { Route } from '@angular/router';

/** Whether an address leads somewhere: a menu entry appears once its area has a route. */
export function hasRoute(config: readonly Route[], address: string): boolean {
  const area = address.split('/')[1];
  return config.some(({ path = '', children }) =>
    path ? path.split('/')[0] === area : hasRoute(children ?? [], address),
  );
}
