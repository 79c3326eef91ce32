import type { StepSummary } from '../../shared/journey/step.component';
import { ThemeDispositifPipe } from '../../shared/pipes/theme.pipe';
import type { Ordre } from './ordre';

/** The card beside the last two steps: what each plan gets. */
export function resumeOf({ cibles, montant }: Ordre): StepSummary {
  const themes = new ThemeDispositifPipe();
  return {
    title: 'arbitrage#resume.titre',
    lines: cibles.map(({ plan, montant }) => ({
      label: { key: 'arbitrage#accueil.vers', interpolation: { cible: plan.libelleDispositifMetier } },
      amount: montant,
      theme: themes.transform(plan.typeDeDispositif),
    })),
    total: { label: 'arbitrage#resume.total', amount: montant },
  };
}

/** The last day of a threshold. A day that the month doesn't have runs over into the next one. */
export function dansSixMois(day: string): string {
  const date = new Date(`${day}T00:00:00Z`);
  date.setUTCMonth(date.getUTCMonth() + 6);
  return date.toISOString().slice(0, 10);
}
