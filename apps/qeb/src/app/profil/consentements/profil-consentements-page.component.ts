import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { type Consentement, ConsentementBRI, type Individu, IndividuConsentementEnum } from '@zuv/models';
import { combineLatest } from 'rxjs';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { ProfilProviderImpl } from '../profil-provider.impl';
import { AbonnementComponent } from './abonnement.component';
import { isGivenElsewhere } from './consent-groups';
import { ConsentementComponent } from './consentement.component';
import { ProfilConsentements } from './profil-consentements';

const {
  CONSENTEMENT_AGREGATEUR_WESAVE: PARTNER,
  CONSENTEMENT_OFFRES_PARTENAIRES: OFFERS,
  CONSENTEMENT_PROFILAGE: PROFILING,
  CONSENTEMENT_PUSH_NOTIFICATIONS_K9RW: PUSH,
} = IndividuConsentementEnum;
const LEVELS: readonly string[] = Object.values(ConsentementBRI);

function blocksOf(consents: readonly Consentement[], { flagAccesNiv2 }: Individu) {
  const named = (name: string) => consents.filter(({ nomProduit }) => nomProduit === name);
  const levels = consents.filter(({ nomProduit }) => LEVELS.includes(nomProduit));
  return {
    first: [PUSH, PROFILING, PARTNER].flatMap(named),
    levels: flagAccesNiv2 || levels.some(({ statut }) => statut) ? levels : undefined,
    offers: named(OFFERS),
  };
}

/** What the saver allows to be done with his data. */
@Component({
  selector: 'app-profil-consentements-page',
  imports: [AbonnementComponent, ConsentementComponent, LoadedDirective, ProfilPageComponent, SharedModule],
  templateUrl: './profil-consentements-page.component.html',
  styleUrl: '../frame/section.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilConsentementsPageComponent {
  private readonly profil = inject(ProfilProviderImpl);
  private readonly dialog = dialogOpener();

  protected readonly push: string = PUSH;
  protected readonly isLocked = isGivenElsewhere;
  protected readonly consents = inject(ProfilConsentements);
  protected readonly blocks = rxResource({
    stream: () => combineLatest([this.consents.getConsentements(), this.profil.getIndividu()], blocksOf),
  });

  protected openHelp(): void {
    this.dialog.modal({
      title: 'profil#simulateur.titre',
      msg: 'profil#simulateur.aide',
      primaryBtn: { label: 'ui.button.close' },
    });
  }
}
