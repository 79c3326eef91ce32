import type { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import type { StateContext } from '@ngxs/store';
import {
  catchError,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  from,
  map,
  mergeMap,
  of,
  take,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import { CONFIG_PROVIDER } from '../config/config.provider';
import { isPhone, PLATFORM, PUSH_MESSAGES } from '../device';
import { AddZuvError, toZuvError, ZuvErrorType } from '../error-handler/zuv-error';
import { IndividuDevicesRequest } from '../individu/devices.action';
import { type Handlers, on } from '../store/late-answers';
import { PushPoll2faRequest, PushPoll2faSuccess } from './poll.action';
import {
  Push2faNotificationComplete,
  PushDeleteTokenRequest,
  PushInitRequest,
  PushTokenSuccess,
} from './push.action';
import { PushNotificationService } from './push-notification.service';
import { PushService } from './push.service';
import type { PushModel } from './push.model';

type Context = StateContext<PushModel>;

export const handlers: Handlers<PushModel> = new Map([
  on(PushInitRequest, pushInitRequest),
  on(PushTokenSuccess, pushTokenSuccess),
  on(PushDeleteTokenRequest, pushDeleteTokenRequest),
  on(Push2faNotificationComplete, push2faNotificationComplete),
  on(PushPoll2faRequest, pushPoll2faRequest),
]);

const POLL_DELAY = 3000;

function pushInitRequest(ctx: Context) {
  const { currentDevice, pushRegistered } = inject(APP_PROVIDER);
  const push = inject(PushNotificationService);
  if (!currentDevice) {
    return;
  }
  const { uuid, id } = currentDevice;
  const { fcmToken } = ctx.getState();
  if (fcmToken && pushRegistered) {
    return ctx.dispatch(new PushTokenSuccess({ fcmToken, uuid, idDevice: id }));
  }
  return from(
    isPhone(inject(PLATFORM))
      ? push.setupNativePushNotifications(uuid, id)
      : push.setupWebPushNotifications(uuid, id),
  );
}

/** The wizard and the devices page wait until the record of the device says that it can be reached. */
function pushTokenSuccess(ctx: Context, { payload }: PushTokenSuccess) {
  ctx.patchState({ fcmToken: payload.fcmToken });
  return inject(PushService)
    .register(payload)
    .pipe(mergeMap(() => ctx.dispatch(new IndividuDevicesRequest())));
}

function pushDeleteTokenRequest(ctx: Context) {
  const uuid = inject(CONFIG_PROVIDER).deviceInfo?.uuid ?? '';
  const service = inject(PushService);
  return from(inject(PUSH_MESSAGES).deleteToken()).pipe(
    mergeMap(deleted => (deleted ? service.unregister(uuid) : EMPTY)),
    tap(() => ctx.patchState({ fcmToken: null })),
    mergeMap(() => ctx.dispatch(new IndividuDevicesRequest())),
  );
}

function push2faNotificationComplete(_ctx: Context, { payload }: Push2faNotificationComplete) {
  return inject(PushService).complete2FA(payload);
}

/** Polls until the saver has answered; a network failure doesn't end the polling. */
function pushPoll2faRequest(ctx: Context, { jti }: PushPoll2faRequest) {
  const uuid = inject(CONFIG_PROVIDER).deviceInfo?.uuid ?? '';
  const service = inject(PushService);
  return timer(POLL_DELAY, POLL_DELAY).pipe(
    exhaustMap(() =>
      defer(() => service.getApproval(jti, uuid)).pipe(
        catchError((failure: HttpErrorResponse) =>
          [403, 404, 410].includes(failure.status) ? throwError(() => failure) : EMPTY,
        ),
      ),
    ),
    filter(session => !!session),
    take(1),
    map(session => new PushPoll2faSuccess(session)),
    catchError((failure: HttpErrorResponse) =>
      of(new AddZuvError(toZuvError('Push2faError', failure, ZuvErrorType.FONCTIONNELLE))),
    ),
    mergeMap(action => ctx.dispatch(action)),
  );
}
