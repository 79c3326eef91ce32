import type { ModeReglement, Periodicite } from '@zuv/models';
import { inFours } from '@zuv/utils';
import type { RecapLine } from '../journey/recap-lines.component';
import { MODES } from './modes-reglement.component';

/** How a payment is settled, for its recap. `iban` shows for a direct debit alone. Needs the texts of "versement". */
export function reglementLines(
  mode: ModeReglement,
  iban: string | undefined,
  { periodicite, jourPrelev }: { periodicite?: Periodicite; jourPrelev?: number },
): RecapLine[] {
  return [
    { label: 'versement#recap.mode', value: MODES[mode].text },
    ...(mode === 'PRELEV' && iban ? [{ label: 'versement#recap.compte', value: inFours(iban) }] : []),
    ...(periodicite
      ? [{ label: 'ui.label.periodicite', value: `ui.label.frequence.${periodicite.toLowerCase()}` }]
      : []),
    ...(jourPrelev
      ? [{ label: 'versement#ui.page.versement.mode_reglement.jour_prelev', value: String(jourPrelev) }]
      : []),
  ];
}
