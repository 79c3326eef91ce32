import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { forkJoin } from 'rxjs';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { BypassSanitizeHtmlPipe, BypassSanitizeUrlPipe } from '../../shared/pipes/html.pipe';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { MES_OUTILS_PROVIDER } from '../mes-outils.provider';

@Component({
  selector: 'app-offres-partenaires',
  imports: [BypassSanitizeHtmlPipe, BypassSanitizeUrlPipe, LoadedDirective, SharedModule, SubnavComponent],
  template: `
    <main class="page column view stack">
      <app-subnav [navInfo]="navInformation" />
      <ng-container *appLoaded="offres; let offres; height: 320">
        @if (offres.textes.canAccessVrel) {
          <section class="card stack">
            <div class="prose" [innerHTML]="offres.textes.cmsVrel | sanitizeHtml"></div>
            <a href="#" aria-haspopup="dialog" [class.go]="!offres.banniere" (click)="openVrel($event)">
              @if (offres.banniere; as banniere) {
                <img [src]="banniere | sanitizeUrl" [alt]="'mes-outils#offres.decouvrir' | translate" />
              } @else {
                <trad key="mes-outils#offres.decouvrir" />
                <app-icon class="i-s" name="arrow_simple_next" />
              }
            </a>
            <p class="small"><trad key="mes-outils#vrel.avertissement" /></p>
          </section>
        }
      </ng-container>
    </main>
  `,
  styles: 'img { display: block; width: 100%; border-radius: var(--qeb-radius-m); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OffresPartenairesComponent {
  private readonly outils = inject(MES_OUTILS_PROVIDER);
  private readonly dialog = dialogOpener();

  protected readonly navInformation = { text: { key: 'mes-outils#offres.titre' } };
  protected readonly offres = rxResource({
    stream: () =>
      forkJoin({ textes: this.outils.getTextesOffres(), banniere: this.outils.getBanniereVrel() }),
  });

  protected openVrel(event: Event): void {
    event.preventDefault();
    this.dialog.open(() => import('./modal-vrel.component').then(m => m.ModalVrelComponent));
  }
}
