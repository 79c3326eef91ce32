import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { Abonnement } from '@zuv/models';
import { SIMULATEUR_PROVIDER } from '../../core/simulateur-retraite/simulateur.provider';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { RingsComponent } from '../../shared/ui/rings/rings.component';
import { ACCUEIL } from '../niveaux';
import { parcours } from '../parcours';
import { StartButtonComponent } from '../start-button.component';

/** What the saver has subscribed to, and the way to it. */
@Component({
  selector: 'app-recap-abonnement',
  imports: [
    LoadedDirective,
    NothingComponent,
    RingsComponent,
    RouterLink,
    SharedModule,
    StartButtonComponent,
    SubnavComponent,
  ],
  template: `
    <main class="page column view stack">
      <app-subnav [navInfo]="navInformation" />
      <section *appLoaded="entries; height: 360" class="card stack">
        @if (held().at(-1); as highest) {
          <div class="state">
            <app-rings [count]="6" [grown]="true" />
            <h2><trad key="simulateur#synthese.enregistre" /></h2>
            <p><trad key="simulateur#synthese.texte" /></p>
          </div>
          <dl class="recap">
            @for (level of held(); track level.niveau) {
              <div>
                <dt><trad [key]="'simulateur#niveau' + level.niveau + '.titre'" /></dt>
                <dd>
                  @if (level.until | format: 'date'; as date) {
                    <trad key="simulateur#synthese.fin" [interpolation]="{ date }" />
                  } @else {
                    <trad key="simulateur#prix.en_cours" />
                  }
                </dd>
              </div>
            }
          </dl>
          <app-start-button
            [way]="way"
            [niveau]="highest.niveau"
            label="simulateur#synthese.ouvrir"
            [main]="true"
          />
          <a class="btn btn-text" routerLink="/dashboard"><trad key="ui.button.back_dashboard" /></a>
        } @else {
          <app-nothing kind="empty" title="simulateur#synthese.aucun">
            <a class="btn" [routerLink]="navInformation.backLink"><trad key="simulateur#voir_niveaux" /></a>
          </app-nothing>
        }
      </section>
    </main>
  `,
  styles: '.state { padding: var(--qeb-3) 0; } h2 { color: var(--qeb-ink); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecapComponent {
  private readonly simulateur = inject(SIMULATEUR_PROVIDER);

  protected readonly navInformation = { text: { key: 'simulateur#synthese.titre' }, backLink: ACCUEIL };
  protected readonly way = parcours();
  protected readonly entries = rxResource({ stream: () => this.simulateur.load() });
  protected readonly held = computed(() =>
    [Abonnement.NIVEAU_2, Abonnement.NIVEAU_3].flatMap((product, index) =>
      this.simulateur.abonnements
        .filter(({ nomProduit, statut }) => nomProduit === product && statut)
        .map(({ dateFinPeriode }) => ({ niveau: index + 2, until: dateFinPeriode })),
    ),
  );
}
