/*
 * Checks how long the onboarding marks last. Each row sets two marks around a sign-in, dispatches
 * one more action and expects both marks to be kept or both to be gone.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngxs/store';
import { DoneWithOnboarding, GlobalReinit } from '../app/app.action';
import { PushBypassSmsRequest } from '../push/push.action';
import { AuthLoginSuccess, CheckSessionSuccess } from '../security/auth.action';
import type { AuthSession } from '../security/security.model';
import { OnboardingState } from './onboarding.state';

const session = (login: string) => ({ login }) as AuthSession;

describe('the marks of a first sign-in', () => {
  it.each<[string, object, boolean | undefined]>([
    ['outlive a reload', new CheckSessionSuccess(session('1')), true],
    [
      'are not for another saver, signed in by another window',
      new CheckSessionSuccess(session('2')),
      undefined,
    ],
    ['end with the next sign-in', new AuthLoginSuccess(session('1')), undefined],
    ['end with the sign-out', new GlobalReinit(), undefined],
  ])('%s', (_, action, expected) => {
    // OnboardingState is the sole state registered, so the actions reach no handlers of other
    // states.
    TestBed.configureTestingModule({ providers: [provideStore([OnboardingState])] });
    const store = TestBed.inject(Store);
    // the code of a sign-in comes before its session
    store.dispatch([
      new PushBypassSmsRequest(),
      new AuthLoginSuccess(session('1')),
      new DoneWithOnboarding(),
    ]);
    // The bypass set before the first AuthLoginSuccess has to survive it, whereas a second one
    // clears both marks. CheckSessionSuccess keeps them for login 1 and clears them for login 2.
    store.dispatch(action);
    const { done, bypassedSms } = store.selectSnapshot(OnboardingState.marks);
    // Cleared marks are undefined, not false.
    expect([done, bypassedSms]).toEqual([expected, expected]);
  });
});
