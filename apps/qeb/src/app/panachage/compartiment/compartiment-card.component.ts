import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { CompartimentAffilie } from '../../core/panachage/panachage.provider';
import { CompartimentPipe } from '../../shared/dispositifs/compartiment.pipe';
import { PlanHeadComponent } from '../../shared/dispositifs/plan-head.component';

/** The card of a step: the contract and its compartment, over the content. */
@Component({
  selector: 'app-compartiment-card',
  imports: [CompartimentPipe, PlanHeadComponent],
  template: `
    <header
      codeRegroupement="RC"
      [appPlanHead]="of().affiliation.nomContrat"
      [line]="of().compartiment | compartiment"
    ></header>
    <ng-content />
  `,
  styles: ':host { display: block; }',
  host: { class: 'card block c-contract' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompartimentCardComponent {
  readonly of = input.required<CompartimentAffilie>();
}
