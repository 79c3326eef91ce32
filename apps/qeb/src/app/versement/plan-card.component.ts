import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { GroupeDispositifs } from '../core/utils/plan-groups';
import { planLook } from '../shared/dispositifs/plan-look';
import { HelpWidgetComponent } from '../shared/help/help-widget/help-widget.component';
import { SharedModule } from '../shared/shared.module';

/** A plan's card on a step: its tile, its name and what is marked `about`, over the content. */
@Component({
  selector: 'app-plan-card',
  imports: [HelpWidgetComponent, SharedModule],
  template: `
    <header>
      <span class="mark"><app-icon [name]="look().icon" /></span>
      <div>
        <h3 [id]="titleId">
          {{ plan().libelleDispositifMetier }}
          @if (plan().college; as college) {
            (
            <trad [key]="'dispositif#ui.page.dispositif.codeLibelleCollege.' + college" />
            )
          }
        </h3>
        <ng-content select="[about]" />
      </div>
      @if (hasHelp()) {
        <app-help-widget [faqType]="plan().faqEgain" />
      }
    </header>
    <ng-content />
  `,
  styles: ':host { display: block; }',
  host: {
    class: 'card block',
    role: 'group',
    '[class]': 'look().theme',
    '[attr.aria-labelledby]': 'titleId',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlanCardComponent {
  private static drawn = 0;

  readonly plan = input.required<GroupeDispositifs & { college?: string }>();
  readonly hasHelp = input(true);

  protected readonly look = computed(() => planLook(this.plan().codeRegroupement));
  protected readonly titleId = `plan-card-${++PlanCardComponent.drawn}`;
}
