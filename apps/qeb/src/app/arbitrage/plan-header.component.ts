/*
 * Renders the head of a plan's card on a header element. The plan type selects the icon, buttons
 * in the projected content are placed beside the text, and the other content goes into the line
 * under the name.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { isEpargneRetraite, isHorsEpargneSalariale } from '../core/utils/plan-family';
import { HelpWidgetComponent } from '../shared/help/help-widget/help-widget.component';
import { IconComponent } from '../shared/ui/icon/icon.component';

/** The head of a step's card: the plan's tile, its name, one line under it, and the step's help. */
@Component({
  selector: 'header[appPlanHeader]',
  imports: [HelpWidgetComponent, IconComponent],
  template: `
    <span class="mark"><app-icon [name]="icon()" /></span>
    <div>
      <h3>{{ appPlanHeader() }}</h3>
      <p><ng-content /></p>
    </div>
    <ng-content select="button" />
    @if (faqType(); as faqType) {
      <app-help-widget [faqType]="faqType" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlanHeaderComponent {
  readonly appPlanHeader = input.required<string>();
  readonly typeDispositif = input.required<string>();
  /**
   * Without it no help widget is rendered.
   */
  readonly faqType = input<string>();

  /**
   * The first match wins: "ART 83" gets the contract icon whatever the family tests would say of
   * it, and a type that matches none gets the savings icon.
   */
  protected readonly icon = computed(() => {
    const type = this.typeDispositif();
    if (type === 'ART 83') return 'plan_contract';
    if (isEpargneRetraite(type)) return 'plan_retirement';
    return isHorsEpargneSalariale(type) ? 'plan_other' : 'plan_savings';
  });
}
