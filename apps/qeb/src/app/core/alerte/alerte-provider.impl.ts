import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { defaultIfEmpty, EMPTY, map, mergeMap, type Observable, of, tap } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import { Requests } from '../requests';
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
        if (isOpen(content)) {
          return of(content);
        }
        this.leadTo(open);
        return EMPTY;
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
      tap(() => this.leadTo(this.store.selectSnapshot(AlerteState.currentStepAcquittement))),
      map(() => true),
      defaultIfEmpty(false),
    );
  }

  /** The browser's "back" must not lead to what is acknowledged. */
  private leadTo(step: number | null): void {
    if (step === null) {
      this.road.redirect(this.road.redirectUrl).subscribe();
    } else {
      this.app.navigate(['/alertes'], { etape: step }, { replaceUrl: true });
    }
  }
}
