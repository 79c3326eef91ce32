import { computed, inject, type Signal } from '@angular/core';
import { hasCompartiments } from '../../core/versement-rachat/dispositif-choisi';
import type { DispositifChoisi } from '../../core/versement-rachat/versement.model';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { rangText } from '../../shared/dispositifs/plan-head.component';
import { Journey } from '../../shared/journey/journey';

/** The split screen of a plan; that of a plan with compartments names the one that is paid into. */
export function splitPath(plan: DispositifChoisi): string {
  const compartiment = hasCompartiments(plan) ? plan.listDispos[0]?.codePocheEpargneRetraite : null;
  return ['versement-support', plan.codeDispositifMetier, compartiment ?? []]
    .flat()
    .map(encodeURIComponent)
    .join('/');
}

/** The split comes once for each chosen plan: this leads from one to the next, and back. Call it in a field. */
export function splitChain(plan: Signal<DispositifChoisi>) {
  const versement = inject(VERSEMENT_PROVIDER);
  const journey = inject(Journey);
  const plans = versement.dispositifsChoisis;
  const place = computed(() =>
    plans.findIndex(one => one.codeDispositifMetier === plan().codeDispositifMetier),
  );
  const pathOf = (neighbour: DispositifChoisi | undefined, end: string) =>
    neighbour ? splitPath(neighbour) : end;
  return {
    /** "Plan 1 sur 2"; nothing for a single one. */
    rank: computed(() => rangText(place(), plans.length)),
    /** The plans before this one, with their splits. */
    before: () => versement.dispositifsChoisis.slice(0, place()),
    backTo: computed(() => pathOf(plans[place() - 1], 'versement-dispositif')),
    /** Going back erases this plan's split. */
    back: () => versement.deleteSupportsChoice(plan()),
    next: (split: DispositifChoisi) => {
      versement.addSupportsChoice(split);
      journey.go(pathOf(plans[place() + 1], 'mode-reglement'));
    },
  };
}
