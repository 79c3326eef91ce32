/*
 * Loads the saver's record together with his devices, and passes the changes he makes to
 * ProfilDevices through one shared submission, which also gets the message keys for the refusals
 * it may meet. A change of trust first goes through a confirmation that yields a code. Deleting a
 * device, or giving up its kind of second factor, first asks a question in a dialog, and the
 * request leaves only from the primary button.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ConfirmOperationEnum, type Device, type DeviceUpdate, IndividuConsentementEnum } from '@zuv/models';
import { combineLatest, filter, map, of, tap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { IndividuDevicesState } from '../../core/individu/individu-devices.state';
import { approvesSignIns } from '../../core/onboarding/decisions';
import { PasswordFailures } from '../../core/security/password-failures';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import type { Message } from '../../shared/glossim/message';
import { MessagePipe } from '../../shared/glossim/message.pipe';
import { blockedAccess } from '../../shared/securisation/blocked-access';
import { deviceLabel } from '../../shared/securisation/device/device-look';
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

/**
 * The answer to a 409 when the saver lowers his protection: on a change of trust, on switching
 * sign-in approval off, on setting type2FA to 'NONE' and on a deletion.
 */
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
  private readonly app = inject(APP_PROVIDER);
  private readonly text = inject(MessagePipe);
  private readonly dialog = dialogOpener();
  private readonly confirmation = securedSubmission();
  private readonly sending = toldSubmission();
  private readonly failures = inject(PasswordFailures);
  private readonly tellBlocked = blockedAccess();
  /**
   * Kept as a field because checkAccess runs from a callback, outside an injection context, where
   * takeUntilDestroyed can't find it by itself.
   */
  private readonly screen = inject(DestroyRef);

  protected readonly consents = inject(ProfilConsentements);
  /**
   * Read once, when the page is created: the getter takes a snapshot, so a later change of the
   * configuration isn't followed here.
   */
  protected readonly pushEnabled = this.devices.pushEnabled;
  protected readonly currentDevice = inject(CONFIG_PROVIDER).deviceInfo?.uuid;
  protected readonly page = rxResource({
    // Nothing is emitted until both streams have given a value, so the template never gets devices
    // without the record's answer. Later values of either compute the three fields again.
    stream: () =>
      combineLatest([this.profil.getIndividu(), this.devices.getDevices()], (individu, devices) => {
        const profil = individu.individuProfilDto;
        const approving = IndividuDevicesState.getAllValid2FADevices(devices);
        // The one device that can't lose its approval while a second factor is compulsory. With
        // the flag set and one valid device it is that device; with two or none, or without the
        // flag, it is undefined.
        const lastFactor = profil?.flagObligation2fa && approving.length === 1 ? approving[0] : undefined;
        return { profil, devices, lastFactor };
      }),
  });
  /**
   * Filtered rather than found, so the value stays a list, and an empty one when the saver has no
   * such consent.
   */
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

  /**
   * Both are needed, as updateConfiance goes through the confirmation first and the sending next.
   */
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
      // Hands the credential straight back without a request, so done receives exactly what was
      // entered.
      request: credential => of(credential),
      // The code and codeVerify, renamed idEvt, travel with the update. The numeroOperation isn't
      // sent: it picks the text for a 403, so 2 gives
      // 'ui.component.securisation.message_erreur_2'.
      done: ({ code, codeVerify: idEvt, numeroOperation }) =>
        this.sending.send(
          () =>
            this.devices.updateConfiance({ ...update, code, idEvt }).pipe(
              tap({
                // The tap only looks at the error, which still reaches the submission and its
                // message. A 403 leads to checkAccess unless numeroOperation is 1; other statuses
                // never do.
                error: ({ status }: { status?: number }) =>
                  status === 403 && numeroOperation !== 1 && this.checkAccess(),
              }),
            ),
          undefined,
          { 403: `ui.component.securisation.message_erreur_${numeroOperation}`, 409: COMPULSORY },
        ),
    });
  }

  /**
   * Goes on only when areTooMany answers true, and drops the answer if the page has been left
   * meanwhile.
   */
  private checkAccess(): void {
    this.failures
      .areTooMany()
      .pipe(filter(Boolean), takeUntilDestroyed(this.screen))
      .subscribe(() => {
        this.app.showSnackBar(); // it asks for another attempt
        void this.tellBlocked();
      });
  }

  protected update2fa({ id, is2FAActive }: { id: string; is2FAActive: boolean }): void {
    // A 409 has two meanings here: on switching on it is told as 'autre_compte', on switching off
    // as COMPULSORY.
    this.sending.send(
      () => this.devices.update2fa(id, is2FAActive),
      () => this.tellToOpen(id),
      { 409: is2FAActive ? 'profil#appareils.autre_compte' : COMPULSORY },
    );
  }

  /** A phone registers itself for push messages when the application is opened there. */
  private tellToOpen(id: string): void {
    // Looked up in the list the page holds now, not taken from the request. Nothing is shown for a
    // device that is absent from it, doesn't approve sign-ins or already has a token.
    const device = this.page.value()?.devices.find(one => one.id === id);
    if (device?.is2FAActive && !device.hasFcmToken)
      this.app.showSnackBar({
        message: 'profil#appareils.a_ouvrir',
        action: 'OK',
        opts: { duration: 10_000 },
      });
  }

  protected updateNotification(update: { id: string; isNotificationActive: boolean }): void {
    // The flag is passed twice: inside the update it is what gets saved, and as the second
    // argument it makes updatePush register this phone first when it is switched on.
    this.sending.send(() => this.devices.updatePush(update, update.isNotificationActive));
  }

  /** The kind of second factor travels with the update of a device, whichever. */
  protected updateType2fa(devices: readonly Device[]): void {
    // The current device is preferred, else the first of the list. With devices A and B and B in
    // use, B's id is sent; if neither uuid matches, A's is.
    const id = (devices.find(({ uuid }) => uuid === this.currentDevice) ?? devices[0])?.id ?? '';
    this.ask('sms', 'profil#appareils.sms.consequence', () =>
      this.sending.send(() => this.devices.updateDevice({ id, type2FA: 'NONE' }), undefined, {
        409: COMPULSORY,
      }),
    );
  }

  protected deleteDevice(device: Device): void {
    const { key, name } = deviceLabel(device, false);
    // The inner label is translated first because it becomes a plain word inside the question. An
    // empty nomDuTerminal falls back to it too, thanks to || rather than ??.
    const nom = device.nomDuTerminal || this.text.transform({ key, interpolation: { name } });
    // A device that approves sign-ins gets a text of its own,
    // 'profil#appareils.suppression.validait'.
    const end = approvesSignIns(device) ? 'validait' : 'consequence';
    this.ask('suppression', { key: `profil#appareils.suppression.${end}`, interpolation: { nom } }, () =>
      this.sending.send(() => this.devices.deleteDevice(device.id), undefined, { 409: COMPULSORY }),
    );
  }

  /**
   * The title and the button label are built from what, so a new value needs both a 'question' and
   * an 'oui' translation. The cancel button has no action, so then doesn't run.
   */
  private ask(what: 'sms' | 'suppression', msg: Message, then: () => void): void {
    this.dialog.modal({
      title: `profil#appareils.${what}.question`,
      msg,
      primaryBtn: { label: `profil#appareils.${what}.oui`, do: then },
      tertiaryBtn: { label: 'ui.button.cancel' },
    });
  }
}
