import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { APP_PROVIDER } from '../core/app/app.provider';
import { SsoDirective } from '../shared/directives/sso.directive';
import { SharedModule } from '../shared/shared.module';
import { SubnavComponent } from '../shared/subnav/subnav.component';

/** The calculators run on the web portal, which opens signed in. */
@Component({
  selector: 'app-calculettes',
  imports: [SharedModule, SsoDirective, SubnavComponent],
  template: `
    <main class="page view stack">
      <app-subnav [navInfo]="{ text: { key: 'mes-outils#calculettes.titre' } }" />
      <div class="stack thirds">
        @for (entry of calculettes; track entry.name) {
          <section class="card stack">
            <span class="mark"><app-icon [name]="entry.icon" /></span>
            <h2 [id]="entry.name"><trad [key]="'mes-outils#calculettes.' + entry.name + '.titre'" /></h2>
            <p class="quiet"><trad [key]="'mes-outils#calculettes.' + entry.name + '.texte'" /></p>
            <a
              class="go"
              appSso
              [ssoUrl]="'calculettes/' + entry.name"
              from="calculettes"
              [attr.aria-describedby]="entry.name"
            >
              <trad key="mes-outils#calculettes.ouvrir" />
              <app-icon class="i-s" name="arrow_simple_next" />
            </a>
          </section>
        }
      </div>
      <p class="caption"><trad key="mes-outils#calculettes.fenetre" /></p>
    </main>
  `,
  styleUrl: './tiles.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalculettesComponent {
  private readonly app = inject(APP_PROVIDER);

  /** Retirement contracts are neither matched nor released on a date. */
  protected readonly calculettes = [
    { name: 'abondement', icon: 'gift_grey', needsSavingsPlan: true },
    { name: 'impot', icon: 'receipt' },
    { name: 'disponible', icon: 'calendar_check', needsSavingsPlan: true },
  ].filter(({ needsSavingsPlan }) => !needsSavingsPlan || this.app.individu?.estIndividuZUV);
}
