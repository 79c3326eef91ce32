/*
 * Keeps the list of the saver's devices and carries out the changes to it. Requests call the
 * service, and their success actions write the result into the state, from which the selectors
 * read. A failed update or recovery is turned into a recorded error instead of failing the
 * dispatch, while a failed load or deletion reaches the dispatcher. `pending` goes up with each
 * service call, and `GlobalReinit` both clears the state and stops an update that is still being
 * retried.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Action, Actions, ofActionDispatched, Selector, State, type StateContext } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import type { Device, DeviceUpdate } from '@zuv/models';
import { IndividuDevicesService } from '@zuv/services';
import {
  catchError,
  EMPTY,
  ignoreElements,
  map,
  mergeMap,
  type Observable,
  of,
  retry,
  takeUntil,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { PREFERENCES } from '../device';
import { ErrorSecurityEnum } from '../error-handler/error-codes';
import { AddZuvError, toZuvError, ZuvErrorType } from '../error-handler/zuv-error';
import {
  DEVICE_UPDATE_ERROR,
  IndividuDeviceDeleteRequest,
  IndividuDeviceDeleteSuccess,
  IndividuDeviceRegisterPushRequest,
  IndividuDeviceRegisterPushSuccess,
  IndividuDevicesRequest,
  IndividuDevicesSuccess,
  IndividuDeviceUpdateError,
  IndividuDeviceUpdateRequest,
  IndividuDeviceUpdateSuccess,
} from './devices.action';
import {
  IndividuDeviceRecoveryConfirmationRequest,
  IndividuDeviceRecoveryConfirmationSuccess,
  IndividuDeviceRecoveryValidationRequest,
  IndividuDeviceRecoveryValidationSuccess,
} from './device-recovery.action';
import { IndividuRequest } from './record.action';

interface IndividuDevicesModel {
  devices: Device[];
  /** Stays after a failure: only a success ends it. */
  pending: boolean;
  /** A list has come since the sign-in, or since the page was reloaded. */
  loaded: boolean;
  /** This device was registered for push messages since the sign-in. */
  registeredPush: boolean;
}

const INITIAL_STATE: IndividuDevicesModel = {
  devices: [],
  pending: false,
  loaded: false,
  registeredPush: false,
};

type Context = StateContext<IndividuDevicesModel>;

/** A failed update is sent twice more. */
const RETRIES = { count: 2, delay: 1000 };

/** The devices that the saver has signed in with. */
@State<IndividuDevicesModel>({ name: 'IndividuDevicesState', defaults: INITIAL_STATE })
@Injectable()
export class IndividuDevicesState {
  private readonly service = inject(IndividuDevicesService);
  private readonly preferences = inject(PREFERENCES);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  /**
   * Fires as soon as the reset is dispatched, without waiting for its handlers to finish.
   */
  private readonly signedOut$ = inject(Actions).pipe(ofActionDispatched(GlobalReinit));

  @Selector()
  static devices({ devices }: IndividuDevicesModel): Device[] {
    return devices;
  }

  @Selector()
  static pending({ pending }: IndividuDevicesModel): boolean {
    return pending;
  }

  @Selector()
  static loaded({ loaded }: IndividuDevicesModel): boolean {
    return loaded;
  }

  @Selector()
  static pushRegistered({ registeredPush }: IndividuDevicesModel): boolean {
    return registeredPush;
  }

  /** Those that can approve a sign-in. */
  @Selector([IndividuDevicesState.devices])
  static getAllValid2FADevices(devices: Device[]): Device[] {
    // All three are required: a trusted device with an active second factor but no push token is
    // left out.
    return devices.filter(
      ({ terminalDeConfiance, is2FAActive, hasFcmToken }) =>
        terminalDeConfiance && is2FAActive && hasFcmToken,
    );
  }

  @Selector([IndividuDevicesState.getAllValid2FADevices])
  static hasValid2FADevices(devices: Device[]): boolean {
    return devices.length > 0;
  }

  @Action(IndividuDevicesRequest)
  individuDevicesRequest(ctx: Context) {
    ctx.patchState({ pending: true });
    return this.service.getDevices().pipe(
      mergeMap(devices => ctx.dispatch(new IndividuDevicesSuccess(devices))),
      // also when the saver went elsewhere meanwhile
      tap({ complete: () => ctx.patchState({ pending: false }) }),
    );
  }

  /** Those that were never used first, then the latest. */
  @Action(IndividuDevicesSuccess)
  individuDevicesSuccess(ctx: Context, { payload }: IndividuDevicesSuccess) {
    // An unused device counts as later than any date, which puts it first in the descending sort.
    // `Number.MAX_VALUE` is finite, so two unused devices differ by 0 and keep their order; with
    // `Infinity` the difference would be NaN. The payload is copied because `sort` works in place.
    const lastUse = ({ lastSuccessDate }: Device) =>
      lastSuccessDate ? Date.parse(lastSuccessDate) : Number.MAX_VALUE;
    ctx.patchState({
      devices: [...payload].sort((a, b) => lastUse(b) - lastUse(a)),
      pending: false,
      loaded: true,
    });
  }

  /**
   * Sends the update, repeats it where a repeat can help, then stores the device that comes back.
   * When the tries are used up, `IndividuDeviceUpdateError` is dispatched and the stream ends
   * empty, so the success steps don't run and `pending` stays up. After a change of `type2FA` the
   * saver's record is loaded again; if that fails, the update still counts as done.
   */
  @Action(IndividuDeviceUpdateRequest)
  individuDeviceUpdateRequest(ctx: Context, { payload }: IndividuDeviceUpdateRequest) {
    ctx.patchState({ pending: true });
    if (payload.biometrics) {
      void this.preferences.set('isBiometricsEnabled', 'true');
    }
    // The order of the operators matters. The `tap` stands before `retry`, so each failed try
    // records an error, three for a lasting 500. `catchError` stands after it and sees only the
    // last failure. `takeUntil` comes after both, so that a sign-out also ends a pause between two
    // tries.
    return this.service.updateDevice(payload).pipe(
      tap({ error: failure => ctx.dispatch(this.refusal(payload, failure)) }),
      retry({
        count: RETRIES.count,
        // A delay that throws ends the retrying at once with the same failure. Otherwise the next
        // try starts after 1000 ms: a lasting 500 is sent once, then again after each of two
        // pauses.
        delay: failure => (isFinal(payload, failure) ? throwError(() => failure) : timer(RETRIES.delay)),
      }),
      catchError(failure =>
        ctx.dispatch(new IndividuDeviceUpdateError(payload, failure)).pipe(ignoreElements()),
      ),
      takeUntil(this.signedOut$), // or the next saver would send it again
      tap(() => ctx.patchState({ pending: false })),
      mergeMap(device => ctx.dispatch(new IndividuDeviceUpdateSuccess(device))),
      // The kind of second factor stands in the saver's record.
      mergeMap(() =>
        payload.type2FA ? ctx.dispatch(new IndividuRequest(true)).pipe(catchError(() => EMPTY)) : EMPTY,
      ),
    );
  }

  @Action(IndividuDeviceUpdateSuccess)
  individuDeviceUpdateSuccess(ctx: Context, { payload }: IndividuDeviceUpdateSuccess) {
    // The back end's answer replaces the whole entry, not only the changed fields. A device whose
    // id isn't in the list is not added.
    const devices = ctx.getState().devices.map(device => (device.id === payload.id ? payload : device));
    ctx.patchState({ devices, pending: false });
  }

  /**
   * The device leaves the list only after the back end has confirmed. On failure the list stays as
   * it is and the error goes to the dispatcher.
   */
  @Action(IndividuDeviceDeleteRequest)
  individuDeviceDeleteRequest(ctx: Context, { uuid }: IndividuDeviceDeleteRequest) {
    ctx.patchState({ pending: true });
    return this.service
      .deleteDevice(uuid)
      .pipe(mergeMap(() => ctx.dispatch(new IndividuDeviceDeleteSuccess(uuid))));
  }

  @Action(IndividuDeviceDeleteSuccess)
  individuDeviceDeleteSuccess(ctx: Context, { uuid }: IndividuDeviceDeleteSuccess) {
    // The action's `uuid` holds a device's `id`, and that is what is compared here, not the
    // device's own `uuid`.
    ctx.patchState({ devices: ctx.getState().devices.filter(({ id }) => id !== uuid), pending: false });
  }

  /**
   * First step of the recovery. Its answer travels in the success action because the confirmation
   * needs the event and operation number from it; nothing of it is kept in this state.
   */
  @Action(IndividuDeviceRecoveryValidationRequest)
  individuDeviceRecoveryValidationRequest(
    ctx: Context,
    { payload }: IndividuDeviceRecoveryValidationRequest,
  ) {
    return this.recover(
      ctx,
      this.service.validateRecovery(payload),
      answer => new IndividuDeviceRecoveryValidationSuccess(answer),
    );
  }

  /**
   * Second step: the answer's content is dropped, as its arrival is all that counts.
   */
  @Action(IndividuDeviceRecoveryConfirmationRequest)
  individuDeviceRecoveryConfirmationRequest(
    ctx: Context,
    { payload }: IndividuDeviceRecoveryConfirmationRequest,
  ) {
    return this.recover(
      ctx,
      this.service.confirmRecovery(payload),
      () => new IndividuDeviceRecoveryConfirmationSuccess(),
    );
  }

  @Action(IndividuDeviceRegisterPushRequest)
  individuDeviceRegisterPushRequest(ctx: Context) {
    // Makes no service call: it sets the flag and announces the success.
    ctx.patchState({ registeredPush: true });
    return ctx.dispatch(new IndividuDeviceRegisterPushSuccess(true));
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    // Replaces the whole state, so no device or flag of one saver is left for the next.
    ctx.setState(INITIAL_STATE);
  }

  /**
   * Runs either recovery step and dispatches one action for its outcome: the one built by
   * `success`, or an error record. `catchError` stands before the final `mergeMap`, so it covers
   * the call but not errors from the dispatched action. `pending` is lowered only by an answer.
   */
  private recover<T>(ctx: Context, call: Observable<T>, success: (answer: T) => object): Observable<void> {
    ctx.patchState({ pending: true });
    return call.pipe(
      tap(() => ctx.patchState({ pending: false })),
      map(success),
      catchError((failure: HttpErrorResponse) => {
        // The body can be null, hence the optional access; the recorded message is then undefined.
        const error = failure.error as { message?: string } | null;
        return of(
          record(ErrorSecurityEnum.SECURITY_RECOVERY_2FA, failure, { message: error?.message, error }),
        );
      }),
      mergeMap(action => ctx.dispatch(action)),
    );
  }

  /** Every failure but a conflict is told as a wrong code: the wizard's steps look for that. */
  private refusal(update: DeviceUpdate, failure: HttpErrorResponse): AddZuvError {
    // A conflict keeps the status and message that `toZuvError` gives it, so it can be told from a
    // wrong code.
    if (failure.status === 409) {
      return record(ErrorSecurityEnum.SECURITY_DEVICE_CONFLICT, failure);
    }
    // Only the name depends on the cause; status and message are the same for both. A 500 is
    // recorded under `DEVICE_UPDATE_ERROR`, yet with status 403.
    return record(
      isWrongCode(update, failure) ? ErrorSecurityEnum.SECURITY_CHECK_SMS : DEVICE_UPDATE_ERROR,
      failure,
      { status: 403, message: this.glossim.translateKey('ui.component.toast.badsms') },
    );
  }
}

/**
 * `more` is spread last, so its status and message win over those taken from the failure.
 */
const record = (name: string, failure: HttpErrorResponse, more = {}) =>
  new AddZuvError({ ...toZuvError(name, failure, ZuvErrorType.FONCTIONNELLE), ...more });

/** An empty one too: sent again, each attempt would count against a saver who confirms by password. */
const isWrongCode = ({ code }: DeviceUpdate, { status }: HttpErrorResponse) =>
  status === 403 && code !== undefined;

/**
 * Tells when a repeat is pointless: on a conflict, or when a code was refused. A 403 without a
 * code, or a 500 with one, is tried again.
 */
const isFinal = (update: DeviceUpdate, failure: HttpErrorResponse) =>
  failure.status === 409 || isWrongCode(update, failure);
