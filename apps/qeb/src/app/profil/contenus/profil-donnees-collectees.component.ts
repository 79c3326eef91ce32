import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { ContenuComponent } from './contenu.component';

/** Which personal data the service holds. */
@Component({
  selector: 'app-profil-donnees-collectees',
  imports: [ContenuComponent, ProfilPageComponent],
  template: '<app-profil-page><app-contenu name="donnees_collectees" /></app-profil-page>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilDonneesCollecteesComponent {}
