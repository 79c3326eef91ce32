/*
 * Draws the page frame on fixed inputs: `yes$` and `no$` switch the header's options, and the
 * constructor adds routes to the router before the header is created.
 */
import { ChangeDetectionStrategy, Component, inject, ViewEncapsulation } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { of } from 'rxjs';
import { NavbarComponent } from '../shared/frame/navbar/navbar.component';
import { SpinnerComponent } from '../shared/ui/spinner/spinner.component';
import { SubnavComponent } from '../shared/subnav/subnav.component';

const AREAS = [
  'dashboard',
  'journal',
  'messagerie',
  'profil',
  'help',
  'versement',
  'arbitrage',
  'rachat',
  'wexil',
  'demande-rente',
  'demande-transfert-entrant',
  'simuler-retraite',
  'mes-outils',
];

/** Header with menu and act button, back bar, loading overlay. */
@Component({
  imports: [NavbarComponent, SpinnerComponent, SubnavComponent],
  template: `
    <app-navbar
      [isMono83$]="no$"
      [consultRoboAdvisor$]="no$"
      [applyRoboAdvisor$]="yes$"
      [canDisplayActButton$]="yes$"
      [activationRente$]="yes$"
      [activationSimulateur$]="yes$"
      [activationDemandeTransfert$]="yes$"
    />
    <app-subnav
      [navInfo]="{ text: { key: 'ui.page.pagetitle.journal' }, backLink: '/samples', action: '#help-modal' }"
    />
    <div class="card" id="help-modal" popover>Questions fréquentes</div>
    <div class="card" style="height: 1500px">
      <app-subnav [hideBackArrow]="true" [navInfo]="{ text: { key: 'ui.page.pagetitle.security' } }" />
    </div>
    @if (busy) {
      <app-spinner />
    }
  `,
  // The header is as wide as the screen.
  styles: `
    main .c-header {
      margin-inline: calc(-1 * var(--qeb-gutter));
    }
  `,
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageSamples {
  /**
   * `of` emits on subscription and then completes, so the header has its values from its first
   * drawing.
   */
  protected readonly yes$ = of(true);
  protected readonly no$ = of(false);

  constructor() {
    // A menu entry appears once its area has a route: here all of them have one.
    const router = inject(Router);
    // `resetConfig` replaces the whole configuration, so the present routes must be spread in or
    // they would be lost. They come first, and the router takes the first match: an area that
    // already has a route keeps it.
    router.resetConfig([...router.config, ...AREAS.map(path => ({ path, redirectTo: 'samples/page' }))]);
  }

  /**
   * Only the presence counts: `?busy` and `?busy=false` both show the overlay. The snapshot is
   * read once, when the page is created.
   */
  protected readonly busy = inject(ActivatedRoute).snapshot.queryParamMap.has('busy');
}
