/*
 * Draws the frame that stays in place while the router swaps the steps in its outlet: a header
 * with logo and quit button, and a decorative drawing hidden from screen readers. Quitting asks
 * first, and the logout route opens from the confirm button.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { EditionLogoComponent } from '../../shared/frame/edition-logo/edition-logo.component';
import { TradComponent } from '../../shared/glossim/trad.component';
import { usePageStyles } from '../../shared/ui/page-styles/page-styles';
import { ring } from '../../shared/ui/rings/ring';
import { OnboardingRoutes } from '../onboarding-routes';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';

/** The page around every step. It has no menu: the only way out is to sign out. */
@Component({
  selector: 'app-onboarding',
  imports: [EditionLogoComponent, RouterOutlet, TradComponent],
  template: `
    <header class="page">
      @if (config(); as config) {
        <app-edition-logo [tcc]="config.tcc" [labelTc]="config.labelTc" />
      }
      <button type="button" class="btn btn-text" (click)="quit()"><trad key="onboarding#quit" /></button>
    </header>
    <svg viewBox="-560 -560 1120 1120" aria-hidden="true">
      @for (path of rings; track $index) {
        <path [attr.d]="path" />
      }
    </svg>
    <main class="page"><router-outlet /></main>
  `,
  styleUrl: './onboarding.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingComponent {
  private readonly onboarding = inject(ONBOARDING_PROVIDER);
  private readonly dialog = dialogOpener();

  protected readonly config = toSignal(inject(CONFIG_PROVIDER).getConfig());
  /**
   * The argument grows unevenly, as `year % 3` adds 0, 8 or 16: years 0 to 3 give 42, 96, 150 and
   * 180, so two gaps of 54 are followed by one of 30.
   */
  protected readonly rings = Array.from({ length: 12 }, (_, year) => ring(42 + year * 46 + (year % 3) * 8));

  constructor() {
    usePageStyles();
  }

  protected quit(): void {
    // Nothing is left at this point; only `do` on the primary button navigates.
    this.dialog.modal({
      msg: 'default#ui.modal.abandon',
      primaryBtn: { label: 'ui.button.confirm', do: () => this.onboarding.open(OnboardingRoutes.LOGOUT) },
      secondaryBtn: { label: 'ui.button.cancel' },
    });
  }
}
