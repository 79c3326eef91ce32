import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { submission } from '../../shared/forms/submission';

/**
 * A `submission` for a button or a switch, which has no form to show a failure in: a snack bar tells it, until the next
 * attempt.
 */
export function toldSubmission(failure = 'ui.page.error.generic_error') {
  const app = inject(APP_PROVIDER);
  const sending = submission();
  return {
    pending: sending.pending,
    /** `reasons` are the keys of what to tell in place of `failure`, by status. */
    send<T>(
      request: () => Observable<T>,
      done?: (answer: T) => void,
      reasons: Record<number, string> = {},
    ): void {
      if (sending.failure()) app.showSnackBar();
      sending.send(request, done, ({ status = 0 }) =>
        app.showSnackBar({ message: reasons[status] ?? failure, action: 'OK', opts: { duration: 10_000 } }),
      );
    },
  };
}
