import { inject, Injectable, Injector } from '@angular/core';
import { Store } from '@ngxs/store';
import { defer, firstValueFrom, type Observable } from 'rxjs';
import { DoneWithOnboarding } from '../app/app.action';
import { APP_PROVIDER } from '../app/app.provider';
import { AppState } from '../app/app.state';
import { ConfigState } from '../config/config.state';
import { isPhone, PLATFORM } from '../device';
import { IndividuDeviceIgnore, IndividuDevicesRequest } from '../individu/devices.action';
import { IndividuDevicesState } from '../individu/individu-devices.state';
import { IndividuState } from '../individu/individu.state';
import { IndividuRequest } from '../individu/record.action';
import { OrganisationRequest } from '../organisation/organisation.action';
import { AuthState } from '../security/auth.state';
import { isAnyStepDue, type OnboardingFacts } from './decisions';
import { SkipMobile } from './onboarding.action';
import { OnboardingState } from './onboarding.state';

/** How far the saver has come with his first steps. It stands before every page, and knows none of their screens. */
@Injectable({ providedIn: 'root' })
export class OnboardingProgress {
  private readonly injector = inject(Injector);
  private readonly store = inject(Store);
  private readonly app = inject(APP_PROVIDER);
  private readonly isPhone = isPhone(inject(PLATFORM));

  get isDone(): boolean {
    return !!this.store.selectSnapshot(OnboardingState.marks).done;
  }

  /** As they are now. */
  get facts(): OnboardingFacts {
    const { store, app } = this;
    return {
      individu: app.individu,
      profile: app.individu?.individuProfilDto ?? {},
      mailConfirmed: store.selectSnapshot(IndividuState.individuMailConfirmed),
      telPortableConfirmed: store.selectSnapshot(IndividuState.individuTelPortableConfirmed),
      devices: store.selectSnapshot(IndividuDevicesState.devices),
      device: app.currentDevice,
      session: store.selectSnapshot(AuthState.authentication) ?? {},
      marks: store.selectSnapshot(OnboardingState.marks),
      isPhone: this.isPhone,
      pushEnabled: store.selectSnapshot(ConfigState.pushEnabled),
      recognition: app.isReconnaissanceTerminauxActivated,
      biometricsAvailable: app.isBiometricsAvailable,
      hasStoredSession: app.hasStoredSession,
    };
  }

  /**
   * Loads those of the facts that are missing, as after a reload. False when there is nothing to decide: without the
   * saver's record, and for an adviser, who takes no first step in the saver's place.
   */
  async load(): Promise<boolean> {
    if (this.app.agentCloneur) return false;
    const ask = (request: object) => firstValueFrom(this.store.dispatch(request));
    await Promise.allSettled([
      ask(new IndividuRequest()),
      ask(new OrganisationRequest('ACTIVATION_RECONNAISSANCE_TERMINAUX_K9RW')),
      this.store.selectSnapshot(IndividuDevicesState.loaded) || ask(new IndividuDevicesRequest()),
      this.isPhone && this.lookAtBiometrics(),
    ]);
    if (!this.app.individu) return false;
    // A device without a record can be neither named nor trusted.
    if (!this.app.currentDevice) this.store.dispatch(new IndividuDeviceIgnore());
    return true;
  }

  /** Whether any step is due. Once none is, none will be until the next sign-in. */
  isOnboarding(): boolean {
    if (this.isDone) return false;
    if (this.facts.profile.flagSuspensionMobileObligatoire) this.store.dispatch(new SkipMobile());
    const isDue = isAnyStepDue(this.facts);
    if (!isDue) this.store.dispatch(new DoneWithOnboarding());
    return isDue;
  }

  /** The identifier page does; a single sign-on and a reload pass it by. */
  private async lookAtBiometrics(): Promise<void> {
    if (this.store.selectSnapshot(AppState.biometricTypeInUse)) return;
    const { BiometricsEnvironment } = await import('../vault/biometrics-environment');
    await this.injector.get(BiometricsEnvironment).setBiometricsEnvironment();
  }
}

/** For the way into the application: the first of the steps, which leads to the one that is due. */
export function onboardingDue(): Observable<string | null> {
  const progress = inject(OnboardingProgress);
  return defer(async () =>
    !progress.isDone && (await progress.load()) && progress.isOnboarding() ? '/accueil/cgu' : null,
  );
}
