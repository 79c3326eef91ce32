import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { PositionEligible } from '@zuv/models';
import { planLook } from '../../shared/dispositifs/plan-look';
import { IconComponent } from '../../shared/ui/icon/icon.component';
import { planName } from '../calculs/plans';

/** A card in a plan's colours, under its tile and its name. What is marked `sub` stands under the name. */
@Component({
  selector: 'app-plan-card',
  imports: [IconComponent],
  template: `
    <header>
      <span class="mark"><app-icon [name]="look().icon" /></span>
      <div>
        <h3>{{ name() }}</h3>
        <ng-content select="[sub]" />
      </div>
      <ng-content select="[end]" />
    </header>
    <ng-content />
  `,
  styles: ':host { display: block; }',
  host: { class: 'card block', '[class]': 'look().theme' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlanCardComponent {
  readonly plan = input.required<PositionEligible>();
  /** The plans beside it: where they are of several companies, each names its own. */
  readonly among = input<readonly PositionEligible[]>([]);

  protected readonly look = computed(() => planLook(this.plan().codeRegroupement));
  protected readonly name = computed(() => planName(this.plan(), this.among()));
}
