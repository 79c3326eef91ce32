import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { Device } from '@zuv/models';
import { Session } from '../../../core/security/session';
import { SharedModule } from '../../shared.module';
import { SwitchComponent } from '../../forms/switch.component';
import { usePageStyles } from '../../ui/page-styles/page-styles';
import { deviceLabel, deviceState, statusIcon } from './device-look';

/** One device that the saver has signed in with, or his codes by SMS. It shows the record and tells what he asks for. */
@Component({
  selector: 'app-device',
  imports: [SharedModule, SwitchComponent],
  templateUrl: './device.component.html',
  styleUrl: './device.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceComponent {
  private readonly injector = inject(Injector);
  /** The field of the name, or the button that opens it. */
  private readonly nameControl = viewChild<ElementRef<HTMLElement>>('nameControl');

  readonly device = input<Device>();
  /** `uuid` of the device that the application runs on. */
  readonly currentDevice = input<string>();
  /** "SMS" shows the codes by SMS in place of a device, as `isSms` does. */
  readonly type2fa = input<string | null | undefined>('');
  readonly isSms = input(false);
  readonly numeroTelephone = input<string | null>();
  /** Shows the switches. Without it, the card of a phone has them. */
  readonly isApp = input<boolean>();
  readonly isPush2faActivated = input(false);
  readonly isNotificationActivated = input(false);
  readonly disabledConfiance = input(false);
  readonly disabled2FA = input(false);
  readonly disabledNotification = input(false);
  readonly disabledDelete = input(false);
  /** Nothing can be changed. */
  readonly displayOnly = input(false);
  /** The second factor is compulsory: the codes by SMS can't be switched off. */
  readonly flagObligation2fa = input(false);
  readonly show = input(true);

  readonly nom = output<{ id: string; nomTerminal: string }>();
  readonly confiance = output<{ id: string; isConfiance: boolean }>();
  readonly push2fa = output<{ id: string; is2FAActive: boolean }>();
  readonly pushNotification = output<{ id: string; isNotificationActive: boolean }>();
  /** The `id` of the device. */
  readonly supprime = output<string>();
  /** The second factor that the saver wants. */
  readonly sms = output<'SMS' | 'NONE'>();

  protected readonly mayChange = inject(Session).permissions.includes('individuOperation.valider');
  protected readonly editMode = signal(false);
  protected readonly nomDuTerminal = signal('');

  protected readonly look = computed(() => {
    const device = this.device();
    if (!device) return undefined;
    const state = deviceState(device);
    const isCurrent = device.uuid === this.currentDevice();
    const isPhone = device.platform !== 'web';
    return {
      device,
      state,
      isCurrent,
      isPhone,
      hasSwitches: this.isApp() ?? isPhone,
      statusPath: statusIcon(device, isCurrent),
      statusClass: `status status-${state}`,
      deviceClass: `icon-device ${state}`,
      cardClass: `c-miniCard c-miniCard--${state}`,
      deviceType: deviceLabel(device, isCurrent),
    };
  });

  constructor() {
    usePageStyles();
  }

  protected edit({ nomDuTerminal }: Device): void {
    this.nomDuTerminal.set(nomDuTerminal ?? '');
    this.setEditMode(true);
  }

  protected saveName({ id }: Device): void {
    const nomTerminal = this.nomDuTerminal().trim();
    if (!nomTerminal) return;
    this.nom.emit({ id, nomTerminal });
    this.setEditMode(false);
  }

  protected setEditMode(isOn: boolean): void {
    this.editMode.set(isOn);
    afterNextRender(() => this.nameControl()?.nativeElement.focus(), { injector: this.injector });
  }
}
