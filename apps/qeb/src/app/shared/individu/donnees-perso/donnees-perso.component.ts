import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Individu } from '@zuv/models';
import { SharedModule } from '../../shared.module';

/** Where and when the saver was born, and his nationality. */
@Component({
  selector: 'app-donnees-perso',
  imports: [SharedModule],
  template: `
    <glossim ns="profil,vuxo-core:country" [templateRef]="content" />
    <ng-template #content>
      <dl class="recap">
        <div>
          <dt><trad key="profil#naissance.date" /></dt>
          <dd>{{ (individu().dtNaissance | format: 'date') ?? '-' }}</dd>
        </div>
        <div>
          <dt><trad key="profil#naissance.ville" /></dt>
          <dd>{{ individu().villeNaissance || '-' }}</dd>
        </div>
        @for (line of countries(); track line.label) {
          <div>
            <dt><trad [key]="line.label" /></dt>
            <dd>{{ (line.code | codeText: 'vuxo-core:country#code.') || '-' }}</dd>
          </div>
        }
      </dl>
    </ng-template>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DonneesPersoComponent {
  readonly individu =
    input.required<Pick<Individu, 'dtNaissance' | 'villeNaissance' | 'codePaysNaissance' | 'nationalite'>>();

  protected readonly countries = computed(() => [
    { label: 'profil#naissance.pays', code: this.individu().codePaysNaissance },
    { label: 'profil#naissance.nationalite', code: this.individu().nationalite },
  ]);
}
