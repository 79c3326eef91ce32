import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { numeroAmong } from '../core/dispositifs/numero';
import { planLook } from '../shared/dispositifs/plan-look';
import { SharedModule } from '../shared/shared.module';
import { SubnavComponent } from '../shared/subnav/subnav.component';
import { LoadedDirective } from '../shared/ui/loaded/loaded.directive';
import { MES_OUTILS_PROVIDER } from './mes-outils.provider';

/** Three questions to ask before choosing funds, and the plans in which to find them. */
@Component({
  selector: 'app-choix-placement',
  imports: [LoadedDirective, RouterLink, SharedModule, SubnavComponent],
  template: `
    <main class="page view stack">
      <app-subnav [navInfo]="{ text: { key: 'mes-outils#guide.titre' } }" />
      <div class="stack thirds">
        @for (topic of topics; track topic.name) {
          <section class="card stack">
            <span class="mark"><app-icon [name]="topic.icon" /></span>
            <h2><trad [key]="'mes-outils#guide.' + topic.name + '.titre'" /></h2>
            <p class="quiet"><trad [key]="'mes-outils#guide.' + topic.name + '.texte'" /></p>
          </section>
        }
      </div>
      <ng-container *appLoaded="listeDispositifs; let cartes">
        @if (cartes.length) {
          <h2 class="apart"><trad key="mes-outils#guide.plans" /></h2>
          <div class="plans">
            @for (carte of cartes; track carte.codeDispositifMetier) {
              @let look = lookOf(carte.codeRegroupement);
              <a
                class="card plan"
                [class]="look.theme"
                [routerLink]="['/dispositif', carte.codeDispositifMetier]"
              >
                <div class="head">
                  <span class="mark"><app-icon [name]="look.icon" /></span>
                  <div>
                    <h3>{{ carte.libelleCarte }}</h3>
                    <p>
                      {{ carte.nomEntreprise }}
                      @if (numeroAmong(carte, cartes); as numero) {
                        ({{ numero }})
                      }
                    </p>
                  </div>
                </div>
                <span class="amt-l" appPrice [price]="carte.mtBrut"></span>
                <span class="more">
                  <trad key="mes-outils#guide.fonds" />
                  <app-icon class="i-s" name="arrow_simple_next" />
                </span>
              </a>
            }
          </div>
        }
      </ng-container>
    </main>
  `,
  styleUrl: './tiles.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoixPlacementComponent {
  private readonly outils = inject(MES_OUTILS_PROVIDER);

  protected readonly topics = [
    { name: 'horizon', icon: 'calendar' },
    { name: 'risque', icon: 'trending_up' },
    { name: 'diversifier', icon: 'split' },
  ];
  protected readonly lookOf = planLook;
  protected readonly numeroAmong = numeroAmong;
  protected readonly listeDispositifs = rxResource({ stream: () => this.outils.getListeDispositifs() });
}
