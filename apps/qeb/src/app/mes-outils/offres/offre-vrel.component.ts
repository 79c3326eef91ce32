import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { BypassSanitizeHtmlPipe } from '../../shared/pipes/html.pipe';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { MES_OUTILS_PROVIDER } from '../mes-outils.provider';

@Component({
  selector: 'app-offre-vrel',
  imports: [BypassSanitizeHtmlPipe, LoadedDirective, SubnavComponent],
  template: `
    <main class="page column view stack">
      <app-subnav
        [navInfo]="{ text: { key: 'mes-outils#vrel.titre' }, backLink: '/mes-outils/offres-partenaires' }"
      />
      <article
        *appLoaded="offre; let html; height: 320"
        class="card prose"
        [innerHTML]="html | sanitizeHtml"
      ></article>
    </main>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OffreVrelComponent {
  private readonly outils = inject(MES_OUTILS_PROVIDER);

  protected readonly offre = rxResource({ stream: () => this.outils.getOffreVrel() });
}
