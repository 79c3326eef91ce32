import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import { defaultIfEmpty, map, type Observable, of } from 'rxjs';
import { AlerteAcquittableRequest } from './acquittement.action';
import { AlerteState } from './alerte.state';

/** The first step that the saver has to acknowledge, or null. Asks the back end where nobody has yet. */
export function firstOpenStep(store = inject(Store)): Observable<number | null> {
  const asked = store.selectSnapshot(AlerteState.isCheckedAcquittable)
    ? of(undefined)
    : store.dispatch(new AlerteAcquittableRequest(store.selectSnapshot(GlossimState.languageCode)));
  return asked.pipe(
    defaultIfEmpty(undefined),
    map(() => store.selectSnapshot(AlerteState.currentStepAcquittement)),
  );
}

/** For the way into the application: nobody passes by what he has to acknowledge. */
export const acquittementDue = (): Observable<string | null> =>
  firstOpenStep().pipe(map(step => (step === null ? null : `/alertes?etape=${step}`)));
