/*
 * Starts by reading the saver's devices, then either shows the invitation to the phone application
 * or saves the browser's name and moves on to the SMS step. From the invitation the saver can go
 * on by `saveDevice` or `gotoSms`, or use `refresh` to look for a phone that approves sign-ins,
 * which leads to the dashboard. The requests run through `work`.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { catchError, defaultIfEmpty, mergeMap, type Observable, of } from 'rxjs';
import { environment } from '../../../environments/environment';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { approvesSignIns } from '../../core/onboarding/decisions';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { SharedModule } from '../../shared/shared.module';
import { appEdition, getMobileAppName } from '../app-name';
import { QuestionComponent } from '../frame/question.component';
import { stepWork } from '../frame/step-work';
import { OnboardingRoutes } from '../onboarding-routes';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';
import { proposedName } from './device-rules';

/** Naming a browser holds nobody up: gives null in place of an answer that doesn't come. */
const anyhow = <T>(request: Observable<T>) =>
  request.pipe(
    catchError(() => of(null)),
    defaultIfEmpty(null),
  );

/**
 * Gives this browser a name, unseen; it is never trusted. A saver who must have a second factor and trusts no device
 * yet is invited to the phone application first.
 */
@Component({
  selector: 'app-onboarding-devices-web',
  imports: [FailureNoteComponent, QuestionComponent, SharedModule],
  templateUrl: './onboarding-devices-web.component.html',
  styles: `
    .app {
      display: grid;
      justify-items: start;
      gap: var(--qeb-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingDevicesWebComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly onboarding = inject(ONBOARDING_PROVIDER);

  protected readonly work = stepWork();
  /**
   * Stays false while the devices are being read, and for a saver who is sent straight on.
   */
  protected readonly display = signal(false);
  /** The last look has found no phone. */
  protected readonly isUnchanged = signal(false);

  protected readonly tcc = appEdition(inject(CONFIG_PROVIDER).configTCC);
  /**
   * Looked up with the mapped edition, not the configured one: `vyd` has no entry in `AppName`,
   * but becomes `xiq` and so gets a name.
   */
  protected readonly appname = getMobileAppName(this.tcc);
  /**
   * A platform without a link is dropped, and an edition without stores gives an empty list.
   */
  protected readonly stores = (['ios', 'android'] as const).flatMap(platform => {
    const link = environment.appStores[this.tcc]?.[platform];
    return link ? { platform, link } : [];
  });
  protected readonly hasInstalledApp = this.app.hasInstalledApp;
  protected readonly hasToValidateSms = this.onboarding.hasToValidateSmsRegistration();
  protected readonly isSms = this.onboarding.individuType2FA === 'SMS';

  constructor() {
    const { onboarding } = this;
    this.work.send(
      () => anyhow(onboarding.getDevices()),
      devices => {
        const isSso = onboarding.isSingleSignOn();
        const needsPhone =
          onboarding.flagActivation2fa &&
          onboarding.flagObligation2fa &&
          !onboarding.hasSomeDeviceConfiance();
        // `devices` is null when the request failed or gave nothing, and the saver then goes on
        // without the invitation. An empty list is truthy, so a saver with no device at all can
        // still be invited.
        if (devices && needsPhone && !isSso) this.display.set(true);
        else this.saveDevice(isSso);
      },
    );
  }

  /**
   * Failures of the update or of the reading after it don't stop the step: `anyhow` emits null, so
   * `mergeMap` still reads the devices again and the SMS step still opens. Without a device,
   * `of(null)` has the same effect, since an empty stream would emit nothing to go on with.
   */
  protected saveDevice(skip2fa = false): void {
    const { onboarding } = this;
    const { device } = onboarding.facts;
    this.work.send(
      () =>
        device
          ? anyhow(
              onboarding.updateDevice({
                id: device.id,
                nomTerminal: proposedName(device),
                isConfiance: false,
              }),
            ).pipe(mergeMap(() => anyhow(onboarding.getDevices())))
          : of(null),
      () => {
        onboarding.ignoreDevice();
        // Set for a single sign-on or when the saver chose SMS, and before the next step opens.
        if (skip2fa) onboarding.bypassPushNotification();
        onboarding.open(OnboardingRoutes.SMS);
      },
    );
  }

  protected gotoSms(): void {
    this.saveDevice(true);
  }

  /**
   * Goes without `anyhow`, unlike the other requests: a failed look must not pass for one that
   * found no phone, so `isUnchanged` stays false then.
   */
  protected refresh(): void {
    this.isUnchanged.set(false);
    this.work.send(
      () => this.onboarding.getDevices(),
      devices =>
        devices.some(approvesSignIns)
          ? this.onboarding.leave(OnboardingRoutes.DASHBOARD)
          : this.isUnchanged.set(true),
    );
  }
}
