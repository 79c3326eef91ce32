import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { combineLatest, map } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { DialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { knownText } from '../../shared/glossim/known-text';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import {
  changedByAll,
  type ConsentGroup,
  getConsentementsWithInfos,
  isGivenElsewhere,
} from '../consentements/consent-groups';
import { ConsentementComponent } from '../consentements/consentement.component';
import { E_SERVICE, ProfilConsentements } from '../consentements/profil-consentements';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { ProfilProviderImpl } from '../profil-provider.impl';

/** What the saver wants to be sent, and how. */
@Component({
  selector: 'app-profil-contact-page',
  imports: [ConsentementComponent, LoadedDirective, ProfilPageComponent, SharedModule],
  templateUrl: './profil-contact-page.component.html',
  styleUrl: '../frame/section.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilContactPageComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly profil = inject(ProfilProviderImpl);
  private readonly dialog = dialogOpener();
  private readonly ifKnown = knownText();

  protected readonly consents = inject(ProfilConsentements);
  protected readonly eService = E_SERVICE;
  protected readonly isLocked = isGivenElsewhere;
  protected readonly isForeign = this.app.activeLng !== 'fr-FR';
  /** The groups whose explanation shows. */
  protected readonly expandList = signal<Record<number, boolean>>({});
  protected readonly page = rxResource({
    stream: () =>
      combineLatest({
        individu: this.profil.getIndividu(),
        activations: this.profil.getActivations(),
        groups: this.consents
          .getConsentements()
          .pipe(map(all => getConsentementsWithInfos(all, this.ifKnown))),
      }),
  });

  protected expandListe(index: number): void {
    this.expandList.update(expanded => ({ ...expanded, [index]: !expanded[index] }));
  }

  protected openModalConsentement(choice: 'Y' | 'N', groups: readonly ConsentGroup[]): void {
    const changes = changedByAll(groups, choice === 'Y');
    if (!changes.length) {
      return this.app.showSnackBar({ message: 'profil#preferences.deja_fait', opts: { duration: 5000 } });
    }
    this.app.showSnackBar(); // of an attempt before: it would cover the dialog's button
    this.dialog.open(
      () => import('./modal-consentements.component').then(m => m.ModalConsentementsComponent),
      Object.assign(new DialogModalConfig({ title: `profil#preferences.tout.${choice}` }), { changes }),
    );
  }
}
