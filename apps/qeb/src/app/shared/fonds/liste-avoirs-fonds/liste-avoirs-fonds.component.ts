import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { GLOSSIM_PROVIDER, type Interpolation } from '@zuv/comp';
import type { PositionFonds } from '@zuv/models';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { SharedModule } from '../../shared.module';

export interface ListeAvoirsFonds {
  title: { key: string; interpolation?: Interpolation };
  total: number;
  /** The day on which all of it becomes available. */
  date?: string;
  /** Each fund, and what this list holds of it. */
  supports: (Pick<PositionFonds, 'idFonds' | 'libelleFonds' | 'mtBrut' | 'nbParts'> & {
    nbPartsCourant: number;
    mtBrutDispoCourant: number;
  })[];
}

/** What becomes available together, fund by fund. */
@Component({
  selector: 'app-liste-avoirs-fonds',
  imports: [DialogModalComponent, SharedModule],
  template: `
    <zuv-dialog [config]="{ htmlTitle }">
      <p class="amt-l" appPrice [price]="data.total"></p>
      <ul>
        @for (support of data.supports; track support.idFonds) {
          <li>
            <span>{{ support.libelleFonds }}</span>
            @if (support.mtBrut !== 0) {
              <b class="num">{{ support.mtBrutDispoCourant | format: 'amount' }}&nbsp;€</b>
            }
            @if (support.nbParts !== 0) {
              <span class="quiet small num">
                <trad
                  key="ui.component.liste_avoirs.parts"
                  [interpolation]="{ parts: support.nbPartsCourant | format: 'nb_parts' }"
                />
              </span>
            }
          </li>
        }
      </ul>
    </zuv-dialog>
  `,
  styles: `
    ul {
      margin-top: 20px;
    }
    li {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 0 16px;
      padding: 14px 0;
      border-top: 1px solid var(--qeb-line);
    }
    .quiet {
      grid-column: 1 / -1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListeAvoirsFondsComponent {
  protected readonly data = inject<ListeAvoirsFonds>(DIALOG_DATA);
  protected readonly htmlTitle = inject(GLOSSIM_PROVIDER).translateHtml(
    this.data.title.key,
    this.data.title.interpolation,
  );
}
