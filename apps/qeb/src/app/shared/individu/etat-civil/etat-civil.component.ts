/*
 * Shows three values of its single input as a read-only list, rendered through `glossim` with the
 * `profil` namespace that the label keys start with.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Individu } from '@zuv/models';
import { SharedModule } from '../../shared.module';

/** The saver's civility and names. */
@Component({
  selector: 'app-etat-civil',
  imports: [SharedModule],
  template: `
    <glossim ns="profil" [templateRef]="content" />
    <ng-template #content>
      <dl class="recap">
        <div>
          <dt><trad key="profil#ui.page.profil.etat_civil.civilite" /></dt>
          <dd>{{ individu().civilite }}</dd>
        </div>
        <div>
          <dt><trad key="profil#ui.page.profil.etat_civil.nom" /></dt>
          <dd>{{ individu().nom }}</dd>
        </div>
        <div>
          <dt><trad key="profil#ui.page.profil.etat_civil.prenom" /></dt>
          <dd>{{ individu().prenom }}</dd>
        </div>
      </dl>
    </ng-template>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EtatCivilComponent {
  /**
   * Asks for no more than the fields the template reads, so a host may pass any object that has
   * these three.
   */
  readonly individu = input.required<Pick<Individu, 'civilite' | 'nom' | 'prenom'>>();
}
