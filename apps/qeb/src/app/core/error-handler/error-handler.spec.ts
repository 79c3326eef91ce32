/*
 * Checks the records of failures, and what happens to errors that nobody caught, with the module's
 * own providers and a store that holds only ErrorState. The record tests raise failures by name,
 * subscribe through the provider and compare the statuses that arrive, so the moment of
 * subscribing matters as much as what is raised. The last group listens to dispatched actions
 * instead, since an uncaught error leaves no record in the state.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Actions, ofActionDispatched, provideStore, Store } from '@ngxs/store';
import { AppShowSnackBar, GlobalReinit } from '../app/app.action';
import { ErrorIndividuEnum, ErrorSecurityEnum } from './error-codes';
import { ErrorHandlerModule } from './error-handler.module';
import { ERROR_PROVIDER } from './error.provider';
import { ErrorState } from './error.state';
import { toZuvError, type ZuvError } from './zuv-error';

function setup() {
  // Has to come before the first inject, as TestBed can't be configured once its injector exists.
  // In development mode the store freezes what it holds, so a record that can't bear freezing
  // shows up here.
  TestBed.configureTestingModule({
    imports: [ErrorHandlerModule],
    providers: [provideStore([ErrorState], { developmentMode: true })],
  });
  const errors = TestBed.inject(ERROR_PROVIDER);
  const heard: ZuvError[] = [];
  return {
    errors,
    heard,
    hear: (error: ZuvError) => heard.push(error),
    fail: (name: string, status = 500) =>
      errors.addError(toZuvError(name, new HttpErrorResponse({ status }))),
    statuses: () => heard.map(error => error.status),
  };
}

describe('error records', () => {
  const name = ErrorSecurityEnum.SECURITY_AUTHENTICATE;

  it('gives the record held, then every later one of its name, the same failure twice included', () => {
    const { errors, fail, hear, statuses } = setup();
    fail(name, 403);
    // The 403 is already held, so it arrives on subscribing. 'Other' leaves this record the same
    // object and causes no emission. Each 428 is stored as a new object, so the second is heard
    // although it equals the first. Clearing yields undefined, which getError filters out.
    errors.getError({ name }).subscribe(hear);
    fail('Other', 500);
    fail(name, 428);
    fail(name, 428);
    errors.clearError({ name });
    expect(statuses()).toEqual([403, 428, 428]);
  });

  it('gives a list of names only what is added while someone listens', () => {
    const { errors, fail, hear, statuses } = setup();
    // Nobody listens yet, and getErrors follows the actions rather than the state, so this 403 is
    // lost to the subscriber below.
    fail(name, 403);
    // Two members with one value: who listens to one hears the other.
    errors.getErrors([{ name }, { name: ErrorIndividuEnum.UPDATE_CONSENTEMENTS_ERROR }]).subscribe(hear);
    fail(ErrorIndividuEnum.PROFILAGE_ERROR, 500);
    fail(name, 429);
    fail('Other', 404);
    expect(statuses()).toEqual([500, 429]);
  });

  it('can be cleared by who hears it, so that the next attempt starts clean', () => {
    const { errors, fail } = setup();
    // The record is already in the state when the listener is called, because getErrors waits
    // until AddZuvError has succeeded. Clearing it from inside the subscription therefore finds
    // something to remove.
    errors.getErrors([{ name }]).subscribe(() => errors.clearError({ name }));
    fail(name);
    expect(TestBed.inject(Store).selectSnapshot(ErrorState.getErrorByObject({ name }))).toBeUndefined();
  });

  it('keeps a failed configuration for the next saver, and nothing else', () => {
    const { fail } = setup();
    fail(name);
    fail('ConfigError');
    TestBed.inject(Store).dispatch(new GlobalReinit());
    expect(TestBed.inject(Store).snapshot()).toEqual({ ErrorState: { ConfigError: expect.anything() } });
  });

  it('keeps the answer of the back end where listeners look for it', () => {
    const { errors, hear, heard } = setup();
    const refused = new HttpErrorResponse({ status: 406, error: { code: 406, message: 'Refusé' } });
    // toZuvError copies only the status, so the failure is added beside it. The state then reduces
    // it to status, message and body, which puts the code at error.error.code of the record.
    errors.addError({ ...toZuvError(ErrorIndividuEnum.MAJ_TEL_MOBILE_ERROR, refused), error: refused });
    errors.getError({ name: ErrorIndividuEnum.MAJ_TEL_MOBILE_ERROR }).subscribe(hear);
    expect(heard[0]).toMatchObject({ status: 406, error: { error: { code: 406 } } });
  });
});

describe('uncaught errors', () => {
  it.each([
    ['a failed request', new HttpErrorResponse({ status: 500 }), ['ui.page.error.generic_error']],
    ['a fault of our own', new TypeError('x is undefined'), []],
  ])('says after %s what the saver can understand', (_what, error, told) => {
    setup();
    vi.spyOn(console, 'error').mockReturnValue();
    const messages: (string | undefined)[] = [];
    TestBed.inject(Actions)
      .pipe(ofActionDispatched(AppShowSnackBar))
      .subscribe(({ payload }) => messages.push(payload?.message));
    TestBed.inject(ErrorHandler).handleError(error);
    expect(messages).toEqual(told);
  });
});
