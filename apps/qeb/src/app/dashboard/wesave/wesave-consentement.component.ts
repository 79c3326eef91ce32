/*
 * Loads the state of the consent and lets the saver give it with a checkbox, then leads back to
 * the dashboard. `WesaveComponent` opens this page when it knows of no consent, and passes the end
 * of its text keys in the navigation state. That state is read once, when the component is
 * created.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { submission } from '../../shared/forms/submission';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';

/** The saver agrees that the savings-aggregation partner may be used. */
@Component({
  selector: 'qeb-wesave-consentement',
  imports: [LoadedDirective, MatCheckbox, ReactiveFormsModule, SharedModule, SubnavComponent],
  templateUrl: './wesave-consentement.component.html',
  styleUrl: './wesave-consentement.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WesaveConsentementComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly dashboard = inject(DASHBOARD_PROVIDER);

  /** Missing when the page is opened by its address. */
  protected readonly titleKey =
    (inject(Location).getState() as { titleKey?: string } | null)?.titleKey ?? 'epargne';
  protected readonly navInformation = {
    text: { key: 'dashboard#dashboard.wesave.consentement.titre' },
    backLink: '/dashboard',
  };
  /**
   * Without params the consent is asked for once, when the page opens.
   */
  protected readonly consentement = rxResource({ stream: () => this.dashboard.getWesaveConsent() });
  /**
   * Starts unticked, and thus invalid. `requiredTrue` is needed here: for `required` alone,
   * `false` is a value like any other and would pass.
   */
  protected readonly accord = new FormControl(false, Validators.requiredTrue);
  protected readonly sending = submission();

  protected onSubmit(): void {
    // The way back is handed over as a second function and not called right here, because the
    // request is still under way when `onSubmit` returns.
    this.sending.send(
      () => this.dashboard.valideWesaveConsent(),
      () => this.app.navigate(['/dashboard']),
    );
  }
}
