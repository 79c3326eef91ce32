import { computed, inject, type Signal } from '@angular/core';
import { sumAmounts } from '@zuv/utils';
import { planLook } from '../../shared/dispositifs/plan-look';
import type { RecapLine } from '../../shared/journey/recap-lines.component';
import type { StepSummary } from '../../shared/journey/step.component';
import { mtEligibleOf, planName, type PlanRachetable, plansOf } from '../calculs/plans';
import { RACHAT_PROVIDER } from '../rachat.provider';
import type { RachatProviderImpl } from '../rachat-provider.impl';

// The cards beside the steps. Call each in a field.

function summaryOf(
  rachat: RachatProviderImpl,
  label: string,
  amountOf: (plan: PlanRachetable) => number,
): StepSummary {
  const plans = plansOf(rachat.positions());
  const lines = plans
    .map(plan => ({
      label: planName(plan, plans),
      amount: amountOf(plan),
      theme: planLook(plan.codeRegroupement).theme,
    }))
    .filter(({ amount }) => amount > 0);
  return {
    title: rachat.isDeblocage() ? 'rachat#resume.deblocage' : 'rachat#resume.retrait',
    lines,
    total: { label, amount: sumAmounts(lines.map(({ amount }) => amount)) },
  };
}

/** What can be withdrawn, plan by plan. */
export function eligibleSummary(): Signal<StepSummary> {
  const rachat = inject(RACHAT_PROVIDER);
  return computed(() =>
    summaryOf(rachat, rachat.isDeblocage() ? 'rachat#resume.deblocable' : 'rachat#disponible', mtEligibleOf),
  );
}

/** What the saver has chosen so far: gross amounts plan by plan, or the terms of his schedule. */
export function chosenSummary(): Signal<StepSummary> {
  const rachat = inject(RACHAT_PROVIDER);
  return computed(() =>
    rachat.isProgramme()
      ? programmeSummary(rachat)
      : summaryOf(rachat, 'rachat#ui.page.rachat.recap.montant_total_brut', plan => rachat.mtRetire(plan)),
  );
}

export function programmeSummary(
  rachat: RachatProviderImpl,
  montantCible: number | null | undefined = rachat.montantPercuForm()?.montantCible,
): StepSummary {
  const poche = rachat.souhaitEpargneForm();
  const lines: RecapLine[] = [
    { label: 'ui.label.periodicite', value: `ui.label.frequence.${rachat.periodicite()}` },
    ...(poche ? [{ label: rachat.nomPoche(poche.naturePoche), amount: poche.montant }] : []),
  ];
  return {
    title: 'rachat#resume.programme',
    lines,
    total:
      montantCible === undefined
        ? undefined
        : { label: 'rachat#ui.page.rachat.recap.montant_total_brut_programme', amount: montantCible },
  };
}
