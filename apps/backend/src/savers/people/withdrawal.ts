/*
 * Assembles ten savers for withdrawals, from freely available savings to cases where an
 * opposition, a seizure, a missing account or an employer stands in the way. Small helpers build
 * the positions, the past releases and the notices, so an entry shows only what sets it apart.
 * Blockages and orders name a sub-plan and a fund, and these must match what the saver holds. The
 * imported `today` makes a lot of savings and isn't a date.
 */
import { type Alerte, DEBLOCAGE_EXCEPTIONNEL } from '@zuv/models';
import { later } from '@zuv/utils/days';
import { alert } from '../alerts';
import { held, june, ownPlan, sixYears, today } from '../holdings';
import type { FundId } from '../funds';
import { line, type Seed } from '../orders';
import { S101, S102, S201, S202, S203, S601 } from '../plans';
import { person, type Person } from './person';

/**
 * Puts the whole amount in a single lot from `today`, with zero as the third argument of `held`.
 */
const available = (fund: FundId, amount: number) => held(fund, amount, 0, today(amount));
/**
 * The counterpart of `available`: the same single lot, but from `june` with an offset of 3. A
 * position that mixes both is written out with `held`, and its lots add up to the total: 1000 and
 * 3000 for 4000.
 */
const unavailable = (fund: FundId, amount: number) => held(fund, amount, 0, june(3, amount));

/**
 * Belongs to E200, so the savers who hold it also list that company among their employers. Order 2
 * places its card after that of a plan with order 1.
 */
const AT_OSTREVANE = ownPlan('OSTREVANE', ['F04'], { label: 'Épargne Ostrevane', company: 'E200', order: 2 });
/**
 * The annotation keeps the statuses as literal types; without it they would widen to plain strings
 * and no longer fit `employers`.
 */
const TWO_COMPANIES: Person['employers'] = [
  { company: 'E100', status: 'PRESENT' },
  { company: 'E200', status: 'SORTI' },
];

/**
 * A past release from fund F11 of S101, recognised by its reason code. Only the age, the amount
 * and the status vary, so the saver who uses it needs to hold F11 in that part.
 */
const exceptional = (daysAgo: number, amount: number, statut: Seed['statut']): Seed => ({
  daysAgo,
  type: 'RACH_HE',
  by: 'PARTIEL',
  statut,
  sells: [line(S101, 'F11', amount)],
  payments: [{ type: 'VIROUT' }],
  more: { codeMotifDeblocage: DEBLOCAGE_EXCEPTIONNEL },
});

/**
 * Derives the identifier from the code: 'RACHAT-DELAIS' becomes 'AL-RACHAT-DELAIS'. Codes must
 * therefore differ within one list. `actionUrl` falls back to null, and since it comes after
 * `data`, a caller who needs it alone passes `undefined` first.
 */
const notice = (
  code: string,
  categorie: Alerte['categorie'],
  title: string,
  text: string,
  data?: Record<string, string>,
  actionUrl: string | null = null,
) => alert(title, text, { id: `AL-${code}`, code, categorie, type: 'INFO', data, actionUrl });

/**
 * Two notices share the category RACHAT_ACCUEIL_POPIN, so it can't serve as a key. The one about
 * the bank account has an `{{actionUrl}}` placeholder in its text and is the only one that passes
 * an address for it. The last points to F12, one of the two funds this saver holds.
 */
const alertsOfGaelle = (): Alerte[] => [
  notice(
    'RACHAT-DELAIS',
    'RACHAT_ACCUEIL_POPIN',
    'Des délais plus longs en fin d’année',
    'Comptez deux jours de plus pour recevoir votre argent.',
  ),
  notice(
    'RACHAT-FRAUDE',
    'RACHAT_ACCUEIL_POPIN',
    'Restez vigilant',
    'Nous ne vous demanderons jamais de retirer votre épargne.',
  ),
  notice(
    'RACHAT-COMPTE',
    'RACHAT_ACCUEIL_ALERTE',
    'Vérifiez votre compte bancaire',
    'Un compte clôturé retarde le virement. <a href="{{actionUrl}}">Voir mes comptes</a>',
    undefined,
    '/#/profil/comptes-bancaires',
  ),
  notice(
    'RACHAT-GARDER',
    'RACHAT_ACCUEIL_SLIDER_TOP',
    'Rien ne presse',
    'Votre épargne disponible peut rester investie.',
  ),
  notice(
    'RACHAT-IMPOT',
    'RACHAT_ACCUEIL_SLIDER_BOTTOM',
    'Retrait et impôt',
    'Les prélèvements sociaux ne portent que sur vos gains.',
  ),
  notice(
    'RACHAT-SUIVI',
    'RACHAT_RECAP_SLIDER_BOTTOM',
    'Suivez votre retrait',
    'Chaque étape s’affiche dans votre historique.',
  ),
  notice(
    'RACHAT-FONDS',
    'RACHAT_FONDS_POPIN',
    'Ce fonds se vend plus lentement',
    'Ses parts peuvent mettre quelques jours de plus à trouver preneur.',
    { idFonds: 'F12' },
  ),
];

/**
 * Some entries give only the detail that matters, such as the opposition of 10000056, and leave
 * holdings and accounts to `person`. Blockages count units of a fund and not euros: 19.581 units
 * of F11 are seized out of a holding worth 3000.
 */
export const WITHDRAWAL: readonly Person[] = [
  person(
    '10000050',
    'MME',
    'Agathe',
    'MORVAN',
    'withdraws: available and unavailable savings, a managed part',
    {
      holdings: [
        sixYears(S101, held('F01', 4000, 1000, today(1000), june(3, 3000)), unavailable('F50', 1000)),
        sixYears(S102, unavailable('F03', 2000), available('F04', 1000)),
      ],
    },
  ),
  person('10000051', 'M', 'Gilbert', 'PERRAULT', 'has retired: may schedule withdrawals', {
    individu: { flagRetraiteJustifiee: true },
    employers: [
      { company: 'E100', status: 'RETRAITE' },
      { company: 'E200', status: 'SORTI' },
    ],
    holdings: [
      sixYears(S201, available('F05', 6000)),
      sixYears(S202, available('F06', 3000)),
      sixYears(S203, available('F02', 200)),
      sixYears(S101, available('F07', 2000)),
      sixYears(AT_OSTREVANE, available('F04', 2000)),
    ],
  }),
  person('10000052', 'MME', 'Nora', 'VASSEUR', 'holds a blocked current account, which her company pays', {
    holdings: [sixYears(S601, available('CCB1', 3000)), sixYears(S102, available('F04', 1000))],
  }),
  person('10000053', 'M', 'Loïc', 'DARMON', 'no bank account, debts, part of his savings seized', {
    accounts: 'none',
    holdings: [sixYears(S101, available('F11', 3000))],
    blockages: [{ part: S101.id, fund: 'F11', units: 19.581, reason: 'Saisie' }],
    // Covers a debt with a due date, 30 days after the given day, and one without. The parameter
    // is called `day` because `today` is already the imported lot builder.
    debts: day => [
      { montant: 24, dateEcheance: later(day, { days: 30 }), nomCreancier: 'Teneur de compte' },
      { montant: 1000, dateEcheance: null, nomCreancier: 'Trésorerie de Nantes' },
    ],
  }),
  person('10000054', 'MME', 'Irène', 'CASTELLI', 'has used 5 500 € of the exceptional release', {
    employers: TWO_COMPANIES,
    holdings: [sixYears(S101, unavailable('F11', 7200)), sixYears(AT_OSTREVANE, unavailable('F04', 800))],
    // The two amounts make up the 5 500 € in the description: 2500 two days ago and 3000 two
    // hundred days ago. Their statuses differ, so the total holds only if both count as used.
    operations: () => [exceptional(2, 2500, 'VALIDE'), exceptional(200, 3000, 'CPTA')],
  }),
  person('10000055', 'M', 'Warren', 'DELMAS', 'has left with 40 000 €; subject to OFAC, not cleared', {
    individu: { estSoumisOfac: true },
    employers: [{ company: 'E100', status: 'SORTI' }],
    holdings: [sixYears(S101, available('F11', 40_000))],
  }),
  person('10000056', 'M', 'Bastien', 'LEGOFF', 'an opposition forbids withdrawals', {
    individu: { oppositionIndividu: 'Saisie', oppositionRachatAutorise: false },
  }),
  person(
    '10000057',
    'MME',
    'Gaëlle',
    'TRANCHANT',
    'withdraws from funds that carry warnings; confirms by password',
    {
      signIn: { secondFactor: 'password' },
      holdings: [sixYears(S101, available('F13', 800), available('F12', 1200))],
      alerts: alertsOfGaelle,
    },
  ),
  person('10000058', 'M', 'Idriss', 'FAURE', 'his employer allows no withdrawal online', {
    employers: [
      { company: 'E300', status: 'PRESENT' },
      { company: 'E100', status: 'SORTI' },
    ],
  }),
  person('10000059', 'MME', 'Odile', 'RIVOAL', 'no bank account, and her post comes back', {
    accounts: 'none',
    individu: { estNPAIIndividu: 'Y' },
    holdings: [sixYears(S101, available('F11', 500))],
  }),
];
