import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { LiensSapiendoComponent } from '../liens-sapiendo.component';
import { ACCUEIL } from '../niveaux';

/** What each level gives, and what the partner is told. */
@Component({
  selector: 'app-savoir-plus',
  imports: [LiensSapiendoComponent, RouterLink, SharedModule, SubnavComponent],
  template: `
    <main class="page column view stack">
      <app-subnav [navInfo]="navInformation" />
      <article class="card prose">
        @for (topic of topics; track topic) {
          <h2><trad [key]="'simulateur#' + topic + '.titre'" /></h2>
          <p><trad [key]="'simulateur#' + topic + '.texte'" /></p>
        }
      </article>
      <a class="btn" [routerLink]="navInformation.backLink"><trad key="simulateur#voir_niveaux" /></a>
      <app-liens-sapiendo />
    </main>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavoirPlusComponent {
  protected readonly navInformation = { text: { key: 'simulateur#savoir_plus' }, backLink: ACCUEIL };
  protected readonly topics = ['niveau1', 'niveau2', 'niveau3', 'donnees'];
}
