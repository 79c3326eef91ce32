import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import { defaultIfEmpty, from, map, mergeMap, type Observable, of } from 'rxjs';
import { SaverStores } from '../saver-stores';
import { AlerteAcquittableRequest } from './acquittement.action';
import { AlerteState } from './alerte.state';

/** The first step that the saver has to acknowledge, or null. Asks the back end where nobody has yet. */
export function openStep(store = inject(Store), stores = inject(SaverStores)): Observable<number | null> {
  const ask = () =>
    store.selectSnapshot(AlerteState.isCheckedAcquittable)
      ? of(undefined)
      : store.dispatch(new AlerteAcquittableRequest(store.selectSnapshot(GlossimState.languageCode)));
  return from(stores.load()).pipe(
    mergeMap(ask),
    defaultIfEmpty(undefined),
    map(() => store.selectSnapshot(AlerteState.currentStepAcquittement)),
  );
}

/** For the way into the application: nobody passes by what he has to acknowledge. */
export const acquittementDue = (): Observable<string | null> =>
  openStep().pipe(map(step => (step === null ? null : `/alertes?etape=${step}`)));
