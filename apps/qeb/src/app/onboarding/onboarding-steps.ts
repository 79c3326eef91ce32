/*
 * Holds the wizard's state questions and moves, on which guards and step components rely.
 * Questions read `facts` afresh from `OnboardingProgress`; answers that settle a step are
 * dispatched to the store as marks. A step typically sets its mark and then calls `open`, and the
 * guard of the target decides from the facts whether to show it. `OnboardingProviderImpl` extends
 * this with the requests.
 */
import { inject } from '@angular/core';
import type { Params } from '@angular/router';
import { Store } from '@ngxs/store';
import { map, type Observable } from 'rxjs';
import { DoneWithOnboarding } from '../core/app/app.action';
import { APP_PROVIDER } from '../core/app/app.provider';
import { IndividuDeviceIgnore } from '../core/individu/devices.action';
import * as decisions from '../core/onboarding/decisions';
import { OnboardingProgress } from '../core/onboarding/onboarding-progress';
import { SkipMobile } from '../core/onboarding/onboarding.action';
import { PushBypassRequest, PushBypassSmsRequest } from '../core/push/push.action';
import { SignInRoad } from '../core/security/sign-in-road';
import { OnboardingRoutes } from './onboarding-routes';

/** The part of the facade that knows which steps are due, settles them, and moves the saver between them. */
export abstract class OnboardingSteps {
  /**
   * Shared with the subclass, which dispatches, selects and shows the loading state through these
   * two.
   */
  protected readonly store = inject(Store);
  protected readonly app = inject(APP_PROVIDER);
  private readonly progress = inject(OnboardingProgress);
  private readonly road = inject(SignInRoad);

  // Each is decided anew at each call; `core/onboarding/decisions.ts` has the rules.
  readonly isOnboarding = () => this.progress.isOnboarding();
  /**
   * Only a closure is made while the fields are set up. The facts are read when it is called, so
   * callers need the parentheses: the bare function is always truthy.
   */
  readonly hasCGUSigned = this.decide(decisions.hasCGUSigned);
  readonly hasNotSecuredPassword = this.decide(decisions.hasNotSecuredPassword);
  readonly hasCustomPassword = this.decide(decisions.hasCustomPassword);
  readonly hasEmailToBeUpdated = this.decide(decisions.hasEmailToBeUpdated);
  readonly hasEmailToBeUpdatedStrict = this.decide(decisions.hasEmailToBeUpdatedStrict);
  readonly hasEmailUpdate = this.decide(decisions.hasEmailUpdate);
  readonly hasEmailConfirm = this.decide(decisions.hasEmailConfirm);
  readonly hasMobileToBeUpdated = this.decide(decisions.hasMobileToBeUpdated);
  readonly hasMobileToBeUpdatedStrict = this.decide(decisions.hasMobileToBeUpdatedStrict);
  readonly hasMobileToBeConfirmed = this.decide(decisions.hasMobileToBeConfirmed);
  readonly hasUsableMobile = this.decide(decisions.hasUsableMobile);
  readonly hasToUpdateBiometrics = this.decide(decisions.hasToUpdateBiometrics);
  readonly hasSomeDeviceConfiance = this.decide(decisions.hasSomeDeviceConfiance);
  readonly hasToValidateDevice = this.decide(decisions.hasToValidateDevice);
  readonly hasToValidatePushRegistration = this.decide(decisions.hasToValidatePushRegistration);
  readonly hasToValidateSmsRegistration = this.decide(decisions.hasToValidateSmsRegistration);
  readonly isSingleSignOn = this.decide(decisions.isSingleSignOn);
  /**
   * A mark that was never set counts as not skipped.
   */
  readonly isMobileStepSkipped = this.decide(({ marks }) => !!marks.skipMobile);

  /**
   * A getter, so each access asks again. Values destructured from it stay as they were at that
   * moment.
   */
  get facts(): decisions.OnboardingFacts {
    return this.progress.facts;
  }

  get isDoneWithOnboarding(): boolean {
    return this.progress.isDone;
  }

  get isPushBypassed(): boolean {
    return !!this.facts.marks.bypassedPush;
  }

  get isSmsBypassed(): boolean {
    return !!this.facts.marks.bypassedSms;
  }

  /** A second factor is offered. */
  get flagActivation2fa(): boolean {
    return !!this.facts.profile.flagActivation2fa;
  }

  get flagObligation2fa(): boolean {
    return !!this.facts.profile.flagObligation2fa;
  }

  get flagSuspensionMobileObligatoire(): boolean {
    return !!this.facts.profile.flagSuspensionMobileObligatoire;
  }

  get flagConfirmTelPortable(): boolean {
    return !!this.facts.profile.flagConfimTelPortable;
  }

  get individuType2FA(): string | null | undefined {
    return this.facts.profile.type2FA;
  }

  get individuMobile(): string | null | undefined {
    return this.facts.profile.telPortable;
  }

  // A mark is set at the call, whether anybody listens or not.

  skipMobileStep(): Observable<true> {
    return this.mark(new SkipMobile());
  }

  ignoreDevice(): Observable<true> {
    return this.mark(new IndividuDeviceIgnore());
  }

  /**
   * Guards also call this themselves, when push is due but can't be offered in the browser or
   * there is no usable mobile number.
   */
  bypassPushNotification(): Observable<true> {
    return this.mark(new PushBypassRequest());
  }

  bypassSmsNotification(): Observable<true> {
    return this.mark(new PushBypassSmsRequest());
  }

  /**
   * Set by the guard of the SMS step when that step isn't due, just before it leads out of the
   * wizard.
   */
  doneWithOnboarding(): Observable<true> {
    return this.mark(new DoneWithOnboarding());
  }

  /** The page that the saver wanted; empty when there is none. */
  getCurrentRedirectUrl(): string {
    return this.app.redirectUrl ?? '';
  }

  /** Its guard shows it, or leads further. Steps replace each other in the browser's history. */
  open(step: OnboardingRoutes, query?: Params): void {
    // `query` carries `forceRedirect` when a step goes back, to have a step shown that isn't due.
    this.app.navigate([step], query, { replaceUrl: true });
  }

  /** Out of the wizard. The way in brings the saver back if more is due. */
  leave(page: string = this.getCurrentRedirectUrl() || OnboardingRoutes.DASHBOARD): void {
    // The default is worked out at each call. `||` is needed because no wanted page comes as `''`,
    // which `??` would keep instead of falling back to the dashboard.
    this.road.redirect(page, { replaceUrl: true }).subscribe();
  }

  private decide(rule: (facts: decisions.OnboardingFacts) => boolean): () => boolean {
    return () => rule(this.facts);
  }

  private mark(action: object): Observable<true> {
    // NGXS runs the action at the dispatch, so guards may ignore the result. A caller that listens
    // gets `true` once the action has completed, or the error if it fails.
    return this.store.dispatch(action).pipe(map(() => true as const));
  }
}
