import { Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { DoneWithOnboarding, GlobalReinit, SkipCgu, SkipEmail, SkipTouchId } from '../app/app.action';
import { IndividuDeviceIgnore } from '../individu/devices.action';
import { PushBypassRequest, PushBypassSmsRequest } from '../push/push.action';
import { AuthLoginSuccess, CheckSessionSuccess } from '../security/auth.action';
import { SkipMobile } from './onboarding.action';

const MARKS = [
  [DoneWithOnboarding, 'done'],
  [SkipCgu, 'skipCgu'],
  [SkipEmail, 'skipEmail'],
  [SkipMobile, 'skipMobile'],
  [SkipTouchId, 'touchIdBypassed'],
  [IndividuDeviceIgnore, 'ignoreDevice'],
  [PushBypassRequest, 'bypassedPush'],
  [PushBypassSmsRequest, 'bypassedSms'],
] as const;

/** Each settles a step of the first sign-in; `done` settles them all. */
export type OnboardingMarks = Partial<Record<(typeof MARKS)[number][1], boolean>>;

/** `login` is whose marks they are: another window may sign somebody else in. */
type OnboardingModel = OnboardingMarks & { login?: string };
type Context = StateContext<OnboardingModel>;

/** Lasts as long as a sign-in, reloads included. */
@State<OnboardingModel>({ name: 'OnboardingState', defaults: {} })
@Injectable()
export class OnboardingState {
  @Selector()
  static marks(marks: OnboardingModel): OnboardingMarks {
    return marks;
  }

  @Action(MARKS.map(([action]) => action))
  mark(ctx: Context, action: { payload?: boolean }): void {
    const [, name] = MARKS.find(([type]) => action instanceof type)!;
    ctx.patchState({ [name]: action.payload ?? true });
  }

  /** A mark that is nobody's yet comes from this very sign-in: from its code by SMS. */
  @Action(AuthLoginSuccess)
  signIn(ctx: Context, { payload: { login } }: AuthLoginSuccess): void {
    ctx.setState(held => (held.login ? { login } : { ...held, login }));
  }

  @Action(CheckSessionSuccess)
  restore(ctx: Context, { payload: { login } }: CheckSessionSuccess): void {
    if (ctx.getState().login !== login) ctx.setState({ login });
  }

  @Action(GlobalReinit)
  reinit(ctx: Context): void {
    ctx.setState({});
  }
}
