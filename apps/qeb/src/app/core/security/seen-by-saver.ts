import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import { defer, type Observable, of } from 'rxjs';
import { AuthState } from './auth.state';

/**
 * For requests that report what the saver has seen or acknowledged. An adviser uses up nothing that is meant for the
 * saver: his reports aren't sent, and end well. Call it in a field.
 */
export function seenBySaver(): (report: Observable<unknown>) => Observable<unknown> {
  const store = inject(Store);
  return report => defer(() => (store.selectSnapshot(AuthState.isAgentCloneur) ? of(undefined) : report));
}
