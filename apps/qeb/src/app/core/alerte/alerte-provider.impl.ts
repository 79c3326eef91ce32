import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { defaultIfEmpty, ignoreElements, map, mergeMap, type Observable, of } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import { Requests } from '../store/requests';
import { SaverStores } from '../saver-stores';
import { SignInRoad } from '../security/sign-in-road';
import { AcquittementRequest, AcquittementSuccess } from './acquittement.action';
import { isOpen, type StepAcquittement } from './alerte.model';
import type { AlerteProvider } from './alerte.provider';
import { AlerteState } from './alerte.state';
import { openStep } from './open-step';

@Injectable()
export class AlertProviderImpl implements AlerteProvider {
  private readonly app = inject(APP_PROVIDER);
  private readonly requests = inject(Requests);
  private readonly road = inject(SignInRoad);
  private readonly store = inject(Store);
  private readonly stores = inject(SaverStores);

  getAlerteAcquittables(step: number): Observable<StepAcquittement> {
    return openStep(this.store, this.stores).pipe(
      mergeMap(open => {
        const content = this.store.selectSnapshot(AlerteState.stepsAcquittements)[step];
        return isOpen(content) ? of(content) : this.leadTo(open).pipe(ignoreElements());
      }),
    );
  }

  isLastStep(): Observable<boolean> {
    return this.store
      .select(AlerteState.stepsAcquittements)
      .pipe(map(steps => steps.filter(isOpen).length <= 1));
  }

  navigateNext(step: number): Observable<boolean> {
    return this.requests.ask(new AcquittementRequest(step), AcquittementSuccess).pipe(
      mergeMap(() => this.leadTo(this.store.selectSnapshot(AlerteState.currentStepAcquittement))),
      map(() => true),
      defaultIfEmpty(false),
    );
  }

  private leadTo(step: number | null): Observable<unknown> {
    if (step === null) {
      return this.road.redirect(this.road.redirectUrl);
    }
    // The browser's "back" must not lead to what is acknowledged.
    this.app.navigate(['/alertes'], { etape: step }, { replaceUrl: true });
    return of(null);
  }
}
