/*
 * Loads the configuration of the application and keeps it with the record of the device.
 * `ConfigRequest` raises `pending`, has the device read first, fetches the configuration for that
 * device, then hands it to `ConfigSuccess`, which stores it and, on a phone, compares the app's
 * version with the minimum one. A failure along the way ends as one blocking error in the error
 * handler. The selectors give out single fields, so that a reader depends on no more than it
 * needs.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import type { Configuration, LangueBackEnd } from '@zuv/models';
import { catchError, mergeMap, tap } from 'rxjs';
import { environment } from '../../../environments/environment';
import { AppSetAppToUpdate } from '../app/app.action';
import { isPhone, PLATFORM } from '../device';
import { ErrorConfigEnum } from '../error-handler/error-codes';
import { AddZuvError, toZuvError, type ZuvError, ZuvErrorType } from '../error-handler/zuv-error';
import { appToUpdate } from '../utils/version';
import {
  ConfigDeviceInfoRequest,
  ConfigError,
  ConfigRequest,
  ConfigSuccess,
  EnableCaptcha,
} from './config.action';
import { ConfigService, type DeviceInfo } from './config.service';

export interface ConfigModel {
  config?: Configuration;
  /**
   * Read once, then kept: even a reload with `clearCache` uses the record already here.
   */
  deviceInfo?: DeviceInfo;
  /**
   * True while a load runs, which keeps a second one from starting.
   */
  pending: boolean;
  /** Only false switches the captcha off. */
  enableCaptchaFromClient?: boolean;
}

export const CONFIG_INITIAL_STATE: ConfigModel = { pending: false };

const { CONFIG_ERROR } = ErrorConfigEnum;

type Context = StateContext<ConfigModel>;

/** Belongs to the device and to the edition, so it outlives the saver's session. */
@State<ConfigModel>({ name: 'ConfigState', defaults: CONFIG_INITIAL_STATE })
@Injectable()
export class ConfigState {
  private readonly service = inject(ConfigService);
  private readonly platform = inject(PLATFORM);

  @Selector()
  static config({ config }: ConfigModel): Configuration | undefined {
    return config;
  }

  @Selector()
  static deviceInfo({ deviceInfo }: ConfigModel): DeviceInfo | undefined {
    return deviceInfo;
  }

  /**
   * False until the configuration is there, and also when it leaves the flag out, so callers get a
   * plain boolean.
   */
  @Selector()
  static touchId({ config }: ConfigModel): boolean {
    return config?.touchId ?? false;
  }

  @Selector()
  static pushEnabled({ config }: ConfigModel): boolean {
    return config?.pushEnabled ?? false;
  }

  @Selector()
  static langues({ config }: ConfigModel): LangueBackEnd[] | undefined {
    return config?.langues;
  }

  @Selector()
  static qebBaseUrl({ config }: ConfigModel): string | undefined {
    return config?.qebBaseUrl;
  }

  @Selector()
  static qebNewBaseUrl({ config }: ConfigModel): string | undefined {
    return config?.qebNewBaseUrl;
  }

  @Selector()
  static ferunUrl({ config }: ConfigModel): string | undefined {
    return config?.ferunUrl;
  }

  @Selector()
  static jyxTirvaneHost({ config }: ConfigModel): string | undefined {
    return config?.jyxTirvaneHost;
  }

  @Selector()
  static enableCaptchaFromClient(state: ConfigModel): boolean | undefined {
    return state.enableCaptchaFromClient;
  }

  @Action(ConfigRequest)
  load(ctx: Context, { clearCache }: ConfigRequest) {
    const { config, pending } = ctx.getState();
    // A running load wins over `clearCache`, which only allows a configuration already held to be
    // replaced. With one held and nothing pending, a plain request stops here and one with
    // `clearCache` goes on.
    if (pending || (config && !clearCache)) {
      return;
    }
    // Raised before anything asynchronous begins, or a second request could slip in while the
    // device is being read.
    ctx.patchState({ pending: true });
    const done = () => ctx.patchState({ pending: false });
    // `deviceOf` runs inside the callback, after the device action has finished; called any
    // earlier, it would find no record on the first load. On a failure the configuration held
    // before stays in place.
    return ctx.dispatch(new ConfigDeviceInfoRequest()).pipe(
      mergeMap(() => this.service.getConfig(this.deviceOf(ctx))),
      mergeMap(loaded => ctx.dispatch(new ConfigSuccess({ config: loaded }))),
      // `finalize` would come too late: what a handler writes after its stream has ended is lost.
      tap({ complete: done, error: done }),
      catchError((error: unknown) => ctx.dispatch(cantLoad(toZuvError(CONFIG_ERROR, error)))),
    );
  }

  @Action(ConfigDeviceInfoRequest)
  readDevice(ctx: Context) {
    // Returning undefined ends the action at once, so `load` goes straight on to its fetch.
    return ctx.getState().deviceInfo
      ? undefined
      : this.service.getDeviceInfo().pipe(tap(deviceInfo => ctx.patchState({ deviceInfo })));
  }

  @Action(ConfigSuccess)
  keep(ctx: Context, { payload: { config } }: ConfigSuccess) {
    // Stored before the next dispatch, so whatever reacts to the update flag already sees the new
    // configuration.
    ctx.patchState({ config });
    if (isPhone(this.platform)) {
      const obsolete = appToUpdate(environment.appVersion, config.appVersionMin);
      return ctx.dispatch(new AppSetAppToUpdate(obsolete));
    }
    return undefined;
  }

  @Action(ConfigError)
  fail(ctx: Context, { payload: { error } }: ConfigError) {
    // `load` lowers the flag by itself; this covers an error that is reported through the action
    // instead.
    ctx.patchState({ pending: false });
    return ctx.dispatch(cantLoad({ name: CONFIG_ERROR, type: ZuvErrorType.TECHNIQUE, error }));
  }

  @Action(EnableCaptcha)
  enableCaptcha(ctx: Context, { payload }: EnableCaptcha) {
    ctx.patchState({ enableCaptchaFromClient: payload });
  }

  private deviceOf(ctx: Context): DeviceInfo {
    const { deviceInfo } = ctx.getState();
    // Thrown inside the stream of `load`, this becomes an error of that stream and ends in its
    // `catchError`, with no configuration asked for.
    if (!deviceInfo) {
      throw new Error('This device has no record');
    }
    return deviceInfo;
  }
}

/** The one failure that stops everything: the sign-in pages show a notice in place of their form. */
const cantLoad = (error: Omit<ZuvError, 'blocking' | 'message'>) =>
  new AddZuvError({ ...error, blocking: true, message: "Can't load config" });
