import { sumAmounts } from '@zuv/utils';
import type { GroupeDispositifs } from '../core/utils/plan-groups';
import { planLook } from '../shared/dispositifs/plan-look';
import type { StepSummary } from '../shared/journey/step.component';

type Paid = Pick<GroupeDispositifs, 'libelleDispositifMetier' | 'codeRegroupement'> & {
  montantSaisi: number;
};

/** The card beside a step: what goes into each plan. */
export function summaryOf(plans: readonly Paid[], label = 'versement#resume.total'): StepSummary {
  return {
    title: 'versement#resume.titre',
    lines: plans.map(plan => ({
      label: plan.libelleDispositifMetier,
      amount: plan.montantSaisi,
      theme: planLook(plan.codeRegroupement).theme,
    })),
    total: { label, amount: sumAmounts(plans.map(({ montantSaisi }) => montantSaisi)) },
  };
}
