import type { Contributions } from '@zuv/models';
import { type Day, yearOf } from './calendar';

/** Pension rights, by the company that grants them. */
const PENSION_RIGHTS: Record<string, { nomEntreprise: string; montant: number }[]> = {
  '10000013': [
    { nomEntreprise: 'Ostrevane', montant: 864 },
    { nomEntreprise: 'Cardoval', montant: 420 },
  ],
  '10000014': [
    { nomEntreprise: 'Ostrevane', montant: 0 },
    { nomEntreprise: 'Cardoval', montant: 0 },
  ],
};

export function pensionRights(login: string) {
  return PENSION_RIGHTS[login] ?? [];
}

/** What came in during a year: paid in by the saver, as bonuses, as contributions. Known for this year only. */
export function contributions(login: string, year: number, today: Day): Contributions {
  const known = login === '10000001' && year === yearOf(today);
  return {
    displayContributions: known,
    montantEpargne: known ? 3450 : 0,
    montantPercu: known ? 2180.4 : 0,
    cotisationVerse: known ? 1512 : 0,
  };
}
