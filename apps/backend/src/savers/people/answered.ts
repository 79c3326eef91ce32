/*
 * Gives one saver a set of forms that she has already answered: two kinds of bonus with time left,
 * a maturity, leave days, and a bonus whose deadline has passed. `answeredForms` builds them
 * relative to the day it receives. The saver's operations and her alerts both come from that
 * function, so the two agree as long as they get the same day. Her holdings contain the money that
 * the maturity sells.
 */
import { type Day, earlier, later } from '@zuv/utils/days';
import { held, june, since, today as available } from '../holdings';
import { insert } from '../inserts';
import { reminders } from '../option-forms';
import { line, netOfLevies, type Seed } from '../orders';
import { S101, S102 } from '../plans';
import { person, type Person } from './person';

/**
 * The first four share the deadline in 12 days. The last sets its own after the spread of `bonus`;
 * placed before it, yesterday's date would be overwritten.
 */
function answeredForms(today: Day): Seed[] {
  const answered = { statut: 'FIN_SAISIE', deadline: later(today, { days: 12 }) } as const;
  // `amount` stays gross while the purchase is net: 1200 buys for 1083.60, as 9.7 % or 116.40 goes
  // to levies.
  const bonus = (by: string, amount: number) =>
    ({ type: 'SOUS', by, amount, buys: [line(S101, 'F01', netOfLevies(amount))], ...answered }) as const;
  // The figures of the leave days belong together: 5 transferable days are worth 800, so the 3
  // days entered make 160 × 3 = 480, the amount bought.
  return [
    {
      id: 'OI-2301',
      daysAgo: 3,
      ...bonus('INT', 1200),
      collective: {
        motEntreprise:
          '<p>Chère collègue, cher collègue,</p><p>L’année a été bonne, et c’est <b>grâce à vous</b>. ' +
          'Le guide joint vous aide à choisir ce que vous ferez de votre intéressement.</p>',
        encarts: [
          insert('CIB-2302', 'L’affiche de la campagne', 'affiche.png', 2),
          insert('CIB-2301', 'Le guide de l’intéressement', 'guide.pdf', 1),
        ],
      },
    },
    { id: 'OI-2302', daysAgo: 4, ...bonus('PPV', 500) },
    {
      id: 'OI-2303',
      daysAgo: 5,
      type: 'ECHLEG',
      by: 'ECHLEG',
      sells: [line(S102, 'F04', 600)],
      payments: [{ type: 'VIROUT' }],
      ...answered,
    },
    {
      id: 'OI-2304',
      daysAgo: 6,
      type: 'SOUS',
      by: 'VVENT',
      buys: [line(S101, 'F02', 480)],
      daysValue: 800,
      more: {
        cetNbJoursCumules: 8,
        cetNbJoursTransferables: 5,
        cetNbJoursSaisi: 3,
      },
      ...answered,
    },
    { id: 'OI-2305', daysAgo: 20, ...bonus('RSP', 900), deadline: earlier(today, { days: 1 }) },
  ];
}

/**
 * The 600 available in F04 are what OI-2303 sells; with the 800 still locked they make up the 1400
 * held. Change these amounts together.
 */
export const ANSWERED: readonly Person[] = [
  person('10000023', 'MME', 'Aurore', 'MESNIL', 'has answered a form of each kind, and may answer again', {
    holdings: [
      since(30, S101, held('F01', 3000, 210, june(3, 3000))),
      since(66, S102, held('F04', 1400, 52, available(600), june(2, 800))),
    ],
    operations: answeredForms,
    alerts: today => reminders(answeredForms(today)),
  }),
];
