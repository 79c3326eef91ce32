import { DOCUMENT, inject, Injectable } from '@angular/core';
import { isUnanswered } from '@zuv/services';
import { defer, finalize, type Observable, tap } from 'rxjs';

/** The writes that the back end may have carried out without the saver knowing: unanswered yet, or their answer is lost. */
@Injectable({ providedIn: 'root' })
export class OpenWrites {
  /** Whoever comes back from a card provider has paid, and the notice of it may be late. */
  private count = Number(inject(DOCUMENT).location.href.includes('status=success'));

  get any(): boolean {
    return this.count > 0;
  }

  follow<T>(answer: Observable<T>): Observable<T> {
    return defer(() => {
      let isLost = false;
      this.count++;
      return answer.pipe(
        tap({ error: (failure: { status?: number }) => (isLost = isUnanswered(failure)) }),
        finalize(() => (this.count -= isLost ? 0 : 1)),
      );
    });
  }
}
