import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { defaultIfEmpty, ignoreElements, map, mergeMap, type Observable, of } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import { Requests } from '../store/requests';
import { SignInRoad } from '../security/sign-in-road';
import { AcquittementRequest, AcquittementSuccess } from './acquittement.action';
import { isOpen, type StepAcquittement } from './alerte.model';
import { AlerteState } from './alerte.state';
import { firstOpenStep } from './open-step';

/** Alerts that the saver must acknowledge before going on, step by step. */
@Injectable()
export class AlertProviderImpl {
  private readonly app = inject(APP_PROVIDER);
  private readonly requests = inject(Requests);
  private readonly road = inject(SignInRoad);
  private readonly store = inject(Store);

  /**
   * What the step shows, as soon as the back end has told. A step that has nothing to show gives nothing:
   * the saver is led to the first one that is open, or on to the page that he wanted.
   */
  getAlerteAcquittables(step: number): Observable<StepAcquittement> {
    return firstOpenStep(this.store).pipe(
      mergeMap(open => {
        const content = this.store.selectSnapshot(AlerteState.stepsAcquittements)[step];
        return isOpen(content) ? of(content) : this.leadTo(open).pipe(ignoreElements());
      }),
    );
  }

  /** True while no other step is open. */
  isLastStep(): Observable<boolean> {
    return this.store
      .select(AlerteState.stepsAcquittements)
      .pipe(map(steps => steps.filter(isOpen).length <= 1));
  }

  /** Records what the step shows as acknowledged, then leads on. False when it could not be recorded. */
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
