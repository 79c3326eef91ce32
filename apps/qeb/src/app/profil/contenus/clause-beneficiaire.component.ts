import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { environment } from '../../../environments/environment';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { ContenuComponent } from './contenu.component';

/** Who receives the savings of a retirement contract after the saver's death. */
@Component({
  selector: 'app-clause-beneficiaire',
  imports: [ContenuComponent, ProfilPageComponent],
  template: '<app-profil-page><app-contenu name="clause_beneficiaire" [datas]="datas" /></app-profil-page>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ClauseBeneficiaireComponent {
  private readonly app = inject(APP_PROVIDER);

  protected readonly datas = {
    langue: this.app.activeLng,
    cleanBackEndUrl: this.app.url,
    authenticated: this.app.isAuthenticated,
    pathIcon: environment.path.icon,
  };
}
