/*
 * Describes a saver's past and pending operations as seeds, dated by how many days before today
 * they took place. Small builders cover the recurring kinds: a direct debit, an invested bonus and
 * a monthly company contribution. The list for Camille combines them with operations written out
 * in full, and fills in identifiers at the end for those that have none. Deadlines and periods are
 * also counted from today, so the whole history moves along with it.
 */
import { ACHAT_RESIDENCE_PRINCIPALE } from '@zuv/models';
import { type Day, earlier, later } from '@zuv/utils/days';
import type { FundId } from './funds';
import { campaign, relockIn, switchInto } from './option-forms';
import { line, netOfLevies, type Seed, tax } from './orders';
import { S101, S102, S201, S202, S203, S401, S501, type SubPlan } from './plans';

/** A payment by direct debit into one fund. */
export function paidIn(daysAgo: number, part: SubPlan, fund: FundId, amount: number, matching = 0): Seed {
  // Matching goes into the same fund as the payment, and 0 leaves the list empty. The caller
  // passes the matching already worked out: 529.41 into S201 at its rate of 0.68 brings 360.
  return {
    daysAgo,
    type: 'SOUS',
    by: 'VV',
    buys: [line(part, fund, amount)],
    matching: matching ? [line(part, fund, matching)] : [],
    payments: [{ type: 'PRELEV' }],
  };
}

/** A bonus that went wholly into one fund. */
export function invested(today: Day, daysAgo: number, by: string, fund: FundId, amount: number): Seed {
  // The deadline falls 15 days after the operation: a bonus of 50 days ago had to be answered by
  // 35 days ago.
  const deadline = earlier(today, { days: daysAgo - 15 });
  // The seed's amount stays gross, while the line bought holds what is left after levies.
  return { daysAgo, type: 'SOUS', by, amount, deadline, buys: [line(S101, fund, netOfLevies(amount))] };
}

/** A company's contribution for the month before. */
export function contribution(today: Day, daysAgo: number, part: SubPlan, fund: FundId, amount: number): Seed {
  // The period runs from one month before the operation to the day before it: for 4 March, from 4
  // February to 3 March.
  const day = earlier(today, { days: daysAgo });
  return {
    daysAgo,
    type: 'SOUS',
    by: 'COTIS_OBLIG',
    buys: [line(part, fund, amount)],
    collective: {
      dateDebutExercice: earlier(day, { months: 1 }),
      dateFinExercice: earlier(day, { days: 1 }),
    },
  };
}

export function operationsOfCamille(today: Day): Seed[] {
  // Spread into the forms that still wait for a choice; they all close 19 days from today.
  const toAnswer = { statut: 'EN_COURS', deadline: later(today, { days: 19 }) } as const;
  // Sells and buys the same amount, so the total held does not change. Both funds may be the same,
  // as for the maturity locked again in F02.
  const moved = (part: SubPlan, from: FundId, to: FundId, amount: number) => ({
    sells: [line(part, from, amount)],
    buys: [line(part, to, amount)],
  });
  // Newest first, and the position counts: an entry without an id is numbered from its index
  // below, so inserting one renumbers those after it.
  const savings: Seed[] = [
    { daysAgo: 2, type: 'ARB', by: 'LIBRE', ...moved(S101, 'F02', 'F01', 1000), statut: 'FIN_SAISIE' },
    {
      id: 'OI-5001',
      event: 'EV-31',
      daysAgo: 3,
      type: 'SOUS',
      by: 'INT',
      amount: 1742.6,
      collective: campaign(today, 1480),
      ...toAnswer,
    },
    {
      id: 'OI-5002',
      event: 'EV-32',
      daysAgo: 3,
      at: '09:45',
      type: 'SOUS',
      by: 'PPV',
      amount: 400,
      ...toAnswer,
    },
    {
      id: 'OI-5003',
      holdsBack: true,
      daysAgo: 4,
      type: 'ECHLEG',
      by: 'ECHLEG',
      sells: [line(S102, 'F04', 1291.2)],
      options: {
        byDefault: 'MAINT_DISPO',
        collect: true,
        targets: [
          ...relockIn(S101, 'F01', 'F02'),
          ...switchInto(S101, 'F01', 'F02', 'F07'),
          ...switchInto(S201, 'F05', 'F02'),
        ],
      },
      ...toAnswer,
    },
    {
      daysAgo: 6,
      type: 'RACH_AE',
      by: 'PARTIEL',
      sells: [line(S102, 'F04', 500)],
      fees: [tax('PS', 3.39)],
      payments: [{ type: 'VIROUT' }],
      statut: 'VALIDE',
      request: 'DS-1001',
    },
    paidIn(20, S101, 'F01', 600, 600),
    paidIn(27, S201, 'F05', 529.41, 360),
    paidIn(34, S101, 'F02', 300, 300),
    paidIn(41, S202, 'F06', 2020.59),
    invested(today, 50, 'RSP', 'F02', 1380.4),
    invested(today, 58, 'INT', 'F01', 800),
    { daysAgo: 120, type: 'ARB', by: 'LIBRE', ...moved(S101, 'F07', 'F05', 750) },
    { ...paidIn(160, S101, 'F01', 250), statut: 'ANNULE' },
    { daysAgo: 210, type: 'OST', by: 'FUSION', ...moved(S203, 'F08', 'F08', 524) },
    {
      daysAgo: 285,
      type: 'ECHLEG',
      by: 'ECHLEG',
      deadline: earlier(today, { days: 270 }),
      ...moved(S101, 'F02', 'F02', 678.35),
    },
    {
      daysAgo: 330,
      type: 'SOUS',
      by: 'VVENT',
      deadline: earlier(today, { days: 315 }),
      buys: [line(S202, 'F06', 640)],
      more: {
        cetNbJoursCumules: 9,
        cetNbJoursTransferables: 6,
        cetNbJoursSaisi: 4,
      },
    },
    paidIn(390, S101, 'F01', 600, 600),
    invested(today, 420, 'RSP', 'F02', 1275.3),
    invested(today, 428, 'INT', 'F01', 910),
    {
      daysAgo: 560,
      type: 'RACH_HE',
      by: 'PARTIEL',
      sells: [line(S102, 'F03', 1800)],
      payments: [{ type: 'VIROUT' }],
      more: { codeMotifDeblocage: ACHAT_RESIDENCE_PRINCIPALE },
    },
    { daysAgo: 640, type: 'DISTRIBUTION', by: 'INTERETS', buys: [line(S501, 'F10', 38.2)] },
    invested(today, 790, 'RSP', 'F02', 1190),
    paidIn(1150, S101, 'F01', 500, 500),
    paidIn(1500, S201, 'F05', 400, 400),
  ];
  // The defaults stand before the seed, so an id or holdsBack of its own wins. Entries with their
  // own id still use up an index: the first is OI-4100, three named forms follow, and the next is
  // OI-4096. For contributions the id comes after the spread and counts down from OI-3100. They
  // are appended last, so the list as a whole is not in date order.
  return [
    ...savings.map((seed, index) => ({ id: `OI-${4100 - index}`, holdsBack: false, ...seed })),
    ...[10, 40, 70].map((daysAgo, index) => ({
      ...contribution(today, daysAgo, S401, 'F06', 504),
      id: `OI-${3100 - index}`,
      event: null,
    })),
  ];
}
