import { inject, Injectable } from '@angular/core';
import { Action, Actions, ofActionDispatched, Selector, State, type StateContext } from '@ngxs/store';
import { takeUntil } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import type { PushMessage } from '../device';
import { lateAnswers } from '../store/late-answers';
import { PushPoll2faCancel, PushPoll2faRequest } from './poll.action';
import {
  Push2faNotificationComplete,
  Push2faNotificationRequest,
  PushClearNotification,
  PushDeleteTokenRequest,
  PushInitRequest,
  PushTokenSuccess,
} from './push.action';
import type { PushModel } from './push.model';

const INITIAL_STATE: PushModel = {
  fcmToken: null,
  notification: null,
};

type Context = StateContext<PushModel>;

/** Push messages: whether this device gets them, and which one waits for an answer. */
@State<PushModel>({ name: 'PushState', defaults: INITIAL_STATE })
@Injectable()
export class PushState {
  private readonly later = lateAnswers<PushModel>();
  private readonly cancelled$ = inject(Actions).pipe(ofActionDispatched(PushPoll2faCancel));

  @Selector()
  static fcmToken({ fcmToken }: PushModel): string | null {
    return fcmToken;
  }

  @Selector()
  static notification({ notification }: PushModel): PushMessage | null {
    return notification;
  }

  @Action(Push2faNotificationRequest)
  ask(ctx: Context, { payload }: Push2faNotificationRequest): void {
    ctx.patchState({ notification: payload });
  }

  @Action(PushClearNotification)
  clear(ctx: Context): void {
    ctx.patchState({ notification: null });
  }

  @Action([Push2faNotificationComplete, PushDeleteTokenRequest, PushInitRequest, PushTokenSuccess])
  answer(ctx: Context, action: object) {
    return this.later(ctx, action, () => import('./push-answers'));
  }

  /** The last sign-in counts: an earlier one is asked about no more. */
  @Action(PushPoll2faRequest, { cancelUncompleted: true })
  poll(ctx: Context, action: PushPoll2faRequest) {
    return this.later(ctx, action, () => import('./push-answers')).pipe(takeUntil(this.cancelled$));
  }

  @Action(GlobalReinit)
  reinit(ctx: Context): void {
    ctx.setState(INITIAL_STATE);
  }
}
