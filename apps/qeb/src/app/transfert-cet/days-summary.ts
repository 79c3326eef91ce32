import { inject } from '@angular/core';
import type { TransfertForm } from '../core/transfert-perco/cet.model';
import { AmountTextPipe } from '../shared/forms/amount/amount-text.pipe';
import type { RecapLine } from '../shared/journey/recap-lines.component';
import type { StepSummary } from '../shared/journey/step.component';
import { totalDays, valueOfDays } from './jours';
import { TRANSFERT_CET_PROVIDER } from './transfert-cet.provider';

type Days = Pick<TransfertForm, 'days' | 'abdDays'>;

/** Gives the function that sums up days: own, matched, and what they are worth. Call it in a field. */
export function daysSummary(): (form: Days) => Required<Pick<StepSummary, 'title' | 'lines' | 'total'>> {
  const cet = inject(TRANSFERT_CET_PROVIDER);
  const amountText = inject(AmountTextPipe);
  const line = (label: string, days: number): RecapLine => ({
    label,
    value: amountText.transform(days, 'jours'),
  });

  return form => {
    const title = 'shared#option_form.votre_choix';
    const amount = valueOfDays(cet.opeCet() ?? {}, totalDays(form));
    const isMatched = !!cet.opeCet()?.cetNbJoursTransferablesAbd;
    const own = line(`transfert-cet#ui.page.transfert.accueil.jours_transferes_${cet.cadre()}`, form.days);
    // Without a value and without matching, a total would say the same once more.
    if (amount === undefined && !isMatched) return { title, lines: [], total: own };
    return {
      title,
      lines: [own, ...(isMatched ? [line('transfert-cet#jours_abondes', form.abdDays)] : [])],
      total:
        amount === undefined
          ? line('shared#plan.total', totalDays(form))
          : { label: 'transfert-cet#contre_valeur', amount },
    };
  };
}
