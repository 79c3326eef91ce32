import { type Day, later } from '@zuv/utils/days';
import { held, since, today as available } from '../holdings';
import { campaign, reminders } from '../option-forms';
import type { Seed } from '../orders';
import { S101, S201, S202, S203 } from '../plans';
import { person, type Person } from './person';

const bonus = (today: Day): Seed[] => [
  {
    id: 'OI-1601',
    daysAgo: 2,
    type: 'SOUS',
    by: 'INT',
    amount: 1107.42,
    statut: 'EN_COURS',
    deadline: later(today, { days: 13 }),
    collective: campaign(today, 1250),
  },
];

/** Has everything before her, from the first sign-in to a withdrawal. */
export const NEWCOMER: readonly Person[] = [
  person('10000016', 'MME', 'Alix', 'BRUNEL', 'new: first sign-in, no bank account, a bonus to answer', {
    user: { dateAcceptationCGU: null, dtAvantDerConnexionUtilisateur: null, flagMdpProvisoire: true },
    withoutPhone: true,
    accounts: 'none',
    holdings: [
      since(66, S101, held('F04', 1000, 50, available(1000))),
      ...[S201, S202, S203].map(part => since(null, part)),
    ],
    operations: bonus,
    alerts: today => reminders(bonus(today)),
  }),
];
