import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { SeuilFonds } from '@zuv/models';
import { frenchDay, later } from '@zuv/utils';
import { SeuilPipe } from '../../shared/fonds/seuil/seuil.pipes';
import { SharedModule } from '../../shared/shared.module';
import { isSameFond } from '../calculs/instructions';
import { RACHAT_PROVIDER } from '../rachat.provider';

/** The sales that wait for a price, and for how long. */
@Component({
  selector: 'app-recap-seuils',
  imports: [SeuilPipe, SharedModule],
  template: `
    <header>
      <h3><trad key="rachat#seuils.titre" [interpolation]="{ count: rachat.seuils().length }" /></h3>
    </header>
    <ul>
      @for (seuil of rachat.seuils(); track $index) {
        <li>
          <b>{{ nameOf(seuil) }}</b>
          <p class="small quiet">{{ seuil | seuil }}</p>
        </li>
      }
    </ul>
    <details class="fold">
      <summary>
        <trad key="rachat#seuils.detail" />
        <app-icon name="arrow_simple_down" />
      </summary>
      <p><trad key="rachat#seuils.explication" /></p>
      <p>
        <trad
          key="rachat#seuils.validite"
          [interpolation]="{ date: rachat.dateDelai() ?? dateDans6Mois | format: 'date' }"
        />
      </p>
    </details>
  `,
  styles: ':host { display: block; padding-bottom: var(--qeb-2); } li { margin-bottom: var(--qeb-4); }',
  host: { class: 'card block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecapSeuilsComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  protected readonly dateDans6Mois = later(frenchDay(), { months: 6 });

  protected nameOf(seuil: SeuilFonds): string | undefined {
    return this.rachat.instructions().find(line => isSameFond(line, seuil))?.libelleFonds;
  }
}
