/*
 * Shows a plan's detail here, or sends the saver on to the plan's address under `/panachage`. The
 * choice comes as a signal from `hasContractPages`: only a strict false shows the detail, so the
 * spinner stands while the answer is unknown and also while the navigation runs.
 */
import { ChangeDetectionStrategy, Component, effect, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { APP_PROVIDER } from '../core/app/app.provider';
import { DetailDispositifComponent } from '../shared/dispositifs/plan-pages/detail-dispositif/detail-dispositif.component';
import { SpinnerComponent } from '../shared/ui/spinner/spinner.component';
import { hasContractPages } from './has-contract-pages';

/** A plan's page. A retirement contract goes on to its own, where the account keeper has those. */
@Component({
  selector: 'app-plan-page',
  imports: [DetailDispositifComponent, SpinnerComponent],
  template: `
    @if (isElsewhere() === false) {
      <app-detail-dispositif />
    } @else {
      <app-spinner />
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlanPageComponent {
  private readonly code = inject(ActivatedRoute).snapshot.params['id'] as string;

  protected readonly isElsewhere = hasContractPages(this.code);

  constructor() {
    const app = inject(APP_PROVIDER);
    effect(() => {
      // Replaces the address in the history: otherwise the Back button would return here and be
      // sent forward again.
      if (this.isElsewhere()) app.navigate(['/panachage', this.code], null, { replaceUrl: true });
    });
  }
}
