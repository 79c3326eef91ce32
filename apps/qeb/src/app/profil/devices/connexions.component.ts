/*
 * Fetches sign-ins one page at a time, and only while isShown is true. The flag and pageIndex
 * drive the resource, the count in its answer gives the number of pages, and that number with
 * pageIndex gives the targets of the four paging moves.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { Connexion } from '@zuv/models';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ProfilDevices } from './profil-devices';

const PAGE_SIZE = 10;

/** The saver's past sign-ins, page by page, once he asks for them. */
@Component({
  selector: 'app-connexions',
  imports: [LoadedDirective, SharedModule],
  templateUrl: './connexions.component.html',
  styleUrls: ['../frame/section.scss', './connexions.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionsComponent {
  private readonly devices = inject(ProfilDevices);

  /**
   * While this is false, detailsOf leaves out 'notification' even for a row that has it.
   */
  readonly isPushNotificationActivated = input(false);

  protected readonly columns = ['date', 'lieu', 'nom', 'appareil', 'mode', 'details'];
  protected readonly isShown = signal(false);
  protected readonly pageIndex = signal(0);
  protected readonly historique = rxResource({
    // An undefined parameter keeps the resource idle, so nothing is requested before isShown is
    // set. Index 0 is a real parameter and does load.
    params: () => (this.isShown() ? this.pageIndex() : undefined),
    stream: ({ params: page }) => this.devices.getConnexions(page, PAGE_SIZE),
  });
  /** Outlasts the load of another page, and the buttons with it. */
  protected readonly pages = linkedSignal<number | undefined, number>({
    source: () => (this.historique.hasValue() ? this.historique.value().count : undefined),
    // With 23 sign-ins this gives Math.ceil(2.3), so 3 pages. While the next page loads the count
    // is undefined and the 3 is kept; before a first answer it is 0.
    computation: (count, before) =>
      count === undefined ? (before?.value ?? 0) : Math.ceil(count / PAGE_SIZE),
  });
  /**
   * Targets count from 0. On the last of 3 pages, pageIndex is 2 and 'suivante' stays at 2, while
   * 'precedente' goes to 1.
   */
  protected readonly moves = computed(() => [
    { name: 'premiere', icon: 'first_page', to: 0 },
    { name: 'precedente', icon: 'chevron_prev', to: Math.max(this.pageIndex() - 1, 0) },
    { name: 'suivante', icon: 'chevron_next', to: Math.min(this.pageIndex() + 1, this.pages() - 1) },
    { name: 'derniere', icon: 'last_page', to: this.pages() - 1 },
  ]);

  protected modeOf({ mode }: Connexion): string {
    // Any mode outside the three listed gets the SSO text, so a new one needs an entry here as
    // well as its translation.
    return `profil#connexions.mode.${['MDP', 'BIO', '2FA'].includes(mode) ? mode : 'SSO'}`;
  }

  /** What was switched on then. A browser has none of the last three. */
  protected detailsOf(row: Connexion): string[] {
    const isApp = row.platform !== 'web';
    // The names end the translation keys, and their order is the order of the result. A 'web' row
    // with biometrics and validation on gives only 'profil#connexions.detail.validation'.
    return Object.entries({
      notification: this.isPushNotificationActivated() && row.notification,
      biometrie: isApp && row.biometrics,
      confiance: isApp && row.terminalDeConfiance,
      multifacteur: isApp && row.is2FAActive,
      partenaire: row.partenaire,
      validation: row.validation,
    }).flatMap(([name, isOn]) => (isOn ? `profil#connexions.detail.${name}` : []));
  }
}
