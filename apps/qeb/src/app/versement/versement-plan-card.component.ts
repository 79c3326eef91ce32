import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { GroupeDispositifs } from '../core/utils/plan-groups';
import { PlanHeadComponent } from '../shared/dispositifs/plan-head.component';
import { planLook } from '../shared/dispositifs/plan-look';
import { CodeTextPipe } from '../shared/glossim/code-text.pipe';

/** A plan's card on a step. Its fields all have the same labels, so the card is a group that bears its name. */
@Component({
  selector: 'app-plan-card',
  imports: [PlanHeadComponent],
  template: `
    <header
      [appPlanHead]="name()"
      [codeRegroupement]="plan().codeRegroupement"
      [faqType]="hasHelp() ? plan().faqEgain : undefined"
    >
      <ng-content select="[about]" ngProjectAs="[about]" />
    </header>
    <ng-content />
  `,
  styles: ':host { display: block; }',
  host: { class: 'card block', role: 'group', '[class]': 'theme()', '[attr.aria-label]': 'name()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementPlanCardComponent {
  private readonly codeText = inject(CodeTextPipe);

  readonly plan = input.required<GroupeDispositifs & { college?: string }>();
  readonly hasHelp = input(true);

  protected readonly theme = computed(() => planLook(this.plan().codeRegroupement).theme);
  protected readonly name = computed(() => {
    const { libelleDispositifMetier: name, college } = this.plan();
    if (!college) return name;
    return `${name} (${this.codeText.transform(college, 'dispositif#ui.page.dispositif.codeLibelleCollege.')})`;
  });
}
