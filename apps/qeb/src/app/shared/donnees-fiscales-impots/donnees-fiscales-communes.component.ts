import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { DonneesFiscalesProvider } from '../../core/individu/donnees-fiscales/donnees-fiscales.provider';
import type { MontantFiscal } from '../../core/individu/individu.service';
import { SharedModule } from '../shared.module';
import { LoadedDirective } from '../ui/loaded/loaded.directive';
import { AnneeFiscaleComponent, lastYear } from './annee-fiscale.component';

/** The tax items that the back end reports for a past year, each with its plans. */
@Component({
  selector: 'app-donnees-fiscales-communes',
  imports: [AnneeFiscaleComponent, LoadedDirective, SharedModule],
  template: `
    <glossim ns="profil" [templateRef]="content" />
    <ng-template #content>
      <app-annee-fiscale [canChoose]="isProfil()" [(year)]="year" />
      <ng-container *appLoaded="donneesFiscales; let items; height: 200">
        @for (section of sections(); track section.title) {
          @let rows = rowsOf(items, section.types);
          <h3><trad [key]="section.title" /></h3>
          @if (rows.length) {
            <dl class="recap">
              @for (row of rows; track row.typeOperation) {
                <div>
                  <dt>
                    <trad [key]="'profil#fiscal.type.' + row.typeOperation" />
                    <span class="small">{{ row.dispositifs?.join(', ') }}</span>
                  </dt>
                  <dd class="num">{{ row.montant | format: 'amount' }}&nbsp;€</dd>
                </div>
              }
            </dl>
          } @else {
            <p class="quiet"><trad [key]="section.none" /></p>
          }
        }
      </ng-container>
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
    }
    h3 {
      margin-top: 20px;
      font: var(--mat-sys-title-small);
    }
    p {
      padding-block: 12px;
    }
    dt {
      display: grid;
    }
    dt trad {
      color: var(--qeb-ink);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DonneesFiscalesCommunesComponent {
  private readonly provider = inject(DonneesFiscalesProvider);

  /** Offers the last five years; else it shows the last one. */
  readonly isProfil = input(false);
  readonly perimetreFiscal = input<string | null>();

  protected readonly year = signal(lastYear());
  protected readonly donneesFiscales = rxResource({
    params: this.year,
    stream: ({ params: year }) => this.provider.getDonneesFiscales(year),
  });
  protected readonly sections = computed(() => [
    {
      title: 'profil#fiscal.deductibles.titre',
      types: ['VV_DEDUCTIBLE', 'VV_DEDUCTIBLE_ART83'],
      none: 'profil#fiscal.deductibles.aucun',
    },
    {
      title: 'profil#fiscal.autres.titre',
      types: ['COTISATION_OBLIGATOIRE', 'CP_CET_RTT', 'ABONDEMENT'],
      none:
        this.perimetreFiscal() === 'EXCLU_ERE' ? 'profil#fiscal.autres.exclu' : 'profil#fiscal.autres.aucun',
    },
  ]);

  /** A type that is missing counts as 0, and 0 has no row. */
  protected rowsOf(items: readonly MontantFiscal[], types: readonly string[]): MontantFiscal[] {
    return types
      .flatMap(type => items.find(({ typeOperation }) => typeOperation === type) ?? [])
      .filter(({ montant }) => montant > 0);
  }
}
