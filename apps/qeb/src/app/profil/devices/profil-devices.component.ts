import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ConfirmOperationEnum, type Device, type DeviceUpdate, IndividuConsentementEnum } from '@zuv/models';
import { combineLatest, map, of } from 'rxjs';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { IndividuDevicesState } from '../../core/individu/individu-devices.state';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { DeviceComponent } from '../../shared/securisation/device/device.component';
import { securedSubmission } from '../../shared/securisation/secured-submission';
import { SharedModule } from '../../shared/shared.module';
import { CarouselComponent } from '../../shared/ui/carousel/carousel.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { ConsentementComponent } from '../consentements/consentement.component';
import { ProfilConsentements } from '../consentements/profil-consentements';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { toldSubmission } from '../frame/told-submission';
import { ProfilProviderImpl } from '../profil-provider.impl';
import { ConnexionsComponent } from './connexions.component';
import { ProfilDevices } from './profil-devices';

const COMPULSORY = 'profil#appareils.obligatoire';

/** The devices that the saver signs in with, their second factor, and his past sign-ins. */
@Component({
  selector: 'app-profil-devices',
  imports: [
    CarouselComponent,
    ConnexionsComponent,
    ConsentementComponent,
    DeviceComponent,
    LoadedDirective,
    NothingComponent,
    ProfilPageComponent,
    SharedModule,
  ],
  templateUrl: './profil-devices.component.html',
  styleUrl: '../frame/section.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilDevicesComponent {
  private readonly profil = inject(ProfilProviderImpl);
  private readonly devices = inject(ProfilDevices);
  private readonly dialog = dialogOpener();
  private readonly confirmation = securedSubmission();
  private readonly sending = toldSubmission();

  protected readonly consents = inject(ProfilConsentements);
  protected readonly pushEnabled = this.devices.pushEnabled;
  protected readonly currentDevice = inject(CONFIG_PROVIDER).deviceInfo?.uuid;
  protected readonly page = rxResource({
    stream: () =>
      combineLatest([this.profil.getIndividu(), this.devices.getDevices()], (individu, devices) => {
        const profil = individu.individuProfilDto;
        const approving = IndividuDevicesState.getAllValid2FADevices(devices);
        const lastFactor = profil?.flagObligation2fa && approving.length === 1 ? approving[0] : undefined;
        return { profil, devices, lastFactor };
      }),
  });
  protected readonly pushConsent = rxResource({
    stream: () =>
      this.consents
        .getConsentements()
        .pipe(
          map(all =>
            all.filter(
              one => one.nomProduit === IndividuConsentementEnum.CONSENTEMENT_PUSH_NOTIFICATIONS_K9RW,
            ),
          ),
        ),
  });

  protected isBusy(): boolean {
    return this.sending.pending() || this.confirmation.pending();
  }

  protected rename(update: DeviceUpdate): void {
    this.sending.send(() => this.devices.updateDevice(update));
  }

  /** The dialog only collects the code: it is gone when the back end judges it. */
  protected updateConfiance(update: DeviceUpdate): void {
    this.confirmation.send({
      kind: ConfirmOperationEnum.DEVICE_CONFIANCE,
      request: credential => of(credential),
      done: ({ code, codeVerify: idEvt, numeroOperation }) =>
        this.sending.send(() => this.devices.updateConfiance({ ...update, code, idEvt }), undefined, {
          403: `ui.component.securisation.message_erreur_${numeroOperation}`,
          409: COMPULSORY,
        }),
    });
  }

  protected update2fa({ id, is2FAActive }: { id: string; is2FAActive: boolean }): void {
    this.sending.send(() => this.devices.update2fa(id, is2FAActive), undefined, {
      409: is2FAActive ? 'profil#appareils.autre_compte' : COMPULSORY,
    });
  }

  protected updateNotification(update: { id: string; isNotificationActive: boolean }): void {
    this.sending.send(() => this.devices.updatePush(update, update.isNotificationActive));
  }

  /** The kind of second factor travels with the update of a device, whichever. */
  protected updateType2fa(devices: readonly Device[]): void {
    const id = (devices.find(({ uuid }) => uuid === this.currentDevice) ?? devices[0])?.id ?? '';
    this.ask('sms', () =>
      this.sending.send(() => this.devices.updateDevice({ id, type2FA: 'NONE' }), undefined, {
        409: COMPULSORY,
      }),
    );
  }

  protected deleteDevice(id: string): void {
    this.ask('suppression', () =>
      this.sending.send(() => this.devices.deleteDevice(id), undefined, { 409: COMPULSORY }),
    );
  }

  private ask(what: 'sms' | 'suppression', then: () => void): void {
    this.dialog.modal({
      title: `profil#appareils.${what}.question`,
      msg: `profil#appareils.${what}.consequence`,
      primaryBtn: { label: `profil#appareils.${what}.oui`, do: then },
      tertiaryBtn: { label: 'ui.button.cancel' },
    });
  }
}
