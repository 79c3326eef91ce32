import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { Tcc } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ContenuComponent } from '../contenus/contenu.component';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { ProfilDocuments } from './profil-documents';
import { TarifsEntrepriseComponent } from './tarifs-entreprise.component';

/** The editions that have a pricing guide of their own. */
const WITH_GUIDE: readonly string[] = [Tcc.XIQ, Tcc.JYX, Tcc.HUX];

/** What the service costs. */
@Component({
  selector: 'app-guide-tarifaire',
  imports: [ContenuComponent, LoadedDirective, ProfilPageComponent, TarifsEntrepriseComponent],
  template: `
    <app-profil-page>
      @if (hasGuide) {
        <app-contenu name="guide_tarifaire" />
      }
      <ng-container
        *appLoaded="entreprises; let salaries; empty: hasGuide ? undefined : 'profil#documents.aucun'"
      >
        @for (salarie of salaries; track salarie.idEntreprise) {
          <app-tarifs-entreprise [salarie]="salarie" />
        }
      </ng-container>
      @if (hasGuide && estPer()) {
        <app-contenu name="guide_tarifaire_jyx" />
      }
    </app-profil-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class GuideTarifaireComponent {
  private readonly provider = inject(ProfilDocuments);

  protected readonly hasGuide = WITH_GUIDE.includes(inject(CONFIG_PROVIDER).configTCC ?? '');
  protected readonly estPer = toSignal(inject(APP_PROVIDER).estIndividuPer());
  protected readonly entreprises = rxResource({ stream: () => this.provider.getEntreprisesTarifees() });
}
