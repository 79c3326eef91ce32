import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { PositionEligible } from '@zuv/models';
import { PlanHeadComponent } from '../../shared/dispositifs/plan-head.component';
import { planLook } from '../../shared/dispositifs/plan-look';
import { planName } from '../calculs/plans';

/** A card in a plan's colours, under its head. What is marked `end` stands at the right of the name. */
@Component({
  selector: 'app-plan-card',
  imports: [PlanHeadComponent],
  template: `
    <header [appPlanHead]="name()" [codeRegroupement]="plan().codeRegroupement">
      <ng-content select="[end]" />
    </header>
    <ng-content />
  `,
  styles: ':host { display: block; }',
  host: { class: 'card block', '[class]': 'theme()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatPlanCardComponent {
  readonly plan = input.required<PositionEligible>();
  /** The plans beside it: where they are of several companies, each names its own. */
  readonly among = input<readonly PositionEligible[]>([]);

  protected readonly theme = computed(() => planLook(this.plan().codeRegroupement).theme);
  protected readonly name = computed(() => planName(this.plan(), this.among()));
}
