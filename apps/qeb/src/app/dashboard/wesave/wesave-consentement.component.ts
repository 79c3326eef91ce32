import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { SharedModule } from '../../shared/shared.module';
import { SpinnerComponent } from '../../shared/ui/spinner/spinner.component';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';

/** The saver agrees that the savings-aggregation partner may be used. */
@Component({
  selector: 'qeb-wesave-consentement',
  imports: [
    MatCheckbox,
    NothingComponent,
    ReactiveFormsModule,
    SharedModule,
    SpinnerComponent,
    SubnavComponent,
  ],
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
  protected readonly consentement = rxResource({ stream: () => this.dashboard.getWesaveConsent() });
  protected readonly accord = new FormControl(false, Validators.requiredTrue);
  protected readonly pending = signal(false);

  constructor() {
    this.app.setTc_vars({ name: 'consentement_wesave', chapter1: '', level2: 1 });
  }

  protected onSubmit(): void {
    this.pending.set(true);
    this.dashboard.valideWesaveConsent().subscribe({
      next: () => this.app.navigate(['/dashboard']),
      complete: () => this.pending.set(false),
    });
  }
}
