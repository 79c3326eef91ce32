import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { DonneesFiscalesProvider } from '../../core/individu/donnees-fiscales/donnees-fiscales.provider';
import { SharedModule } from '../shared.module';
import { LoadedDirective } from '../ui/loaded/loaded.directive';
import { AnneeFiscaleComponent, lastYear } from './annee-fiscale.component';
import { MontantsPercoComponent } from './montants-perco.component';

/** What went into the collective retirement plans in a past year. */
@Component({
  selector: 'app-donnees-fiscales-impots',
  imports: [AnneeFiscaleComponent, LoadedDirective, MontantsPercoComponent, SharedModule],
  template: `
    <glossim ns="profil" [templateRef]="content" />
    <ng-template #content>
      @if (isProfil()) {
        <p class="small quiet"><trad key="profil#fiscal.perco.intro" /></p>
      }
      <app-annee-fiscale [canChoose]="isProfil()" [(year)]="year" />
      <app-montants-perco *appLoaded="listOperation; let operations; height: 150" [operations]="operations" />
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
    }
    p {
      margin-bottom: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DonneesFiscalesImpotsComponent {
  private readonly provider = inject(DonneesFiscalesProvider);

  /** Offers the last five years; else it shows the last one. */
  readonly isProfil = input(false);

  protected readonly year = signal(lastYear());
  protected readonly listOperation = rxResource({
    params: this.year,
    stream: ({ params: year }) => this.provider.getOperationByYear(year),
  });
}
