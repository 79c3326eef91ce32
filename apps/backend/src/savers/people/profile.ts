/*
 * Assembles seven savers for the profile screens when the module loads, with one `person` call for
 * each. Contracts and PERCOL holdings are constants, because several entries refer to the same
 * parts. Whatever depends on the date is handed over as a function of `today` instead:
 * `withdrawals`, `lastYearsPayments` and `taxDocuments` are passed uncalled, so their dates follow
 * the day they are run with and not the day the module loaded. The constants have to stay above
 * `PROFILE`, which reads them as soon as it is evaluated.
 */
import { Abonnement, DocumentFiscal, type RachatProgramme } from '@zuv/models';
import { type Day, earlier, yearOf } from '@zuv/utils/days';
import { moment } from '../calendar';
import type { AccountEvent } from '../events';
import { EVERYDAY, held, sixYears } from '../holdings';
import { paidIn } from '../operations';
import { line, type Seed } from '../orders';
import { free, type Plan, retirementContract, S101, S201, S202 } from '../plans';
import { BANNED_PHONE, BROWSER, otherAccount } from './bank-details';
import { type Person, person } from './person';

/**
 * Turns a contract number into a free sub-plan for deductible voluntary payments, run by company
 * E100. The three contracts differ in number, label and mandate alone. The pocket matters: with
 * 'CO' instead of 'VVDF', `takesPayments` would refuse the part.
 */
function contract(number: string, label: string, mandate: 'ACT' | null) {
  // The last four characters tie the identifiers together: '48213063' gives C-3063, A-3063 and
  // S3063. Two numbers with the same ending would therefore collide, even if they differ before
  // it.
  const id = number.slice(-4);
  // The spread comes first so that the label and company below replace the defaults of
  // `retirementContract`, which are 'Contrat de retraite' and E200. The allocation puts 100
  // percent on F09, the one fund the sub-plan may hold; change both together.
  const plan: Plan = {
    ...retirementContract(number, { id: `C-${id}`, member: `A-${id}` }),
    label,
    company: 'E100',
    terms: { mandate, supports: [['F09', 100]] },
  };
  // The plan's `contract` is already set here, which is what lets an insured plan take voluntary
  // payments.
  return free(`S${id}`, plan, 'VVDF', ['F09']);
}

/**
 * Saver 10000063 both holds this part and has a quarterly payment of 300 going into it, so the
 * holding and the schedule must refer to the same constant.
 */
const PAID_INTO = contract('48213063', 'Contrat de retraite', 'ACT');
/**
 * Forms a pair with the next contract: the same saver holds both, one with an active mandate and
 * one with none. Their numbers differ in the sixth digit, which the four-character ending still
 * keeps apart: 3066 and 3166.
 */
const WITH_MANDATE = contract('48213066', 'Contrat cadres', 'ACT');
const WITHOUT_MANDATE = contract('48213166', 'Contrat dirigeants', null);

/**
 * Makes two running withdrawal programmes, one open-ended in its request and one with a set number
 * of payments. It is given to `person` as a function, so the dates are worked out from the day it
 * receives.
 */
function withdrawals(today: Day): RachatProgramme[] {
  // Taking the following year keeps both next execution dates ahead of `today`, even when `today`
  // is 31 December.
  const next = yearOf(today) + 1;
  // Shared by both programmes. No withdrawal has been generated yet, so the amounts left below
  // must equal the full amounts. The label is read from the plan of S201 and so follows any
  // renaming there.
  const common = {
    statut: 'EN_COURS',
    idEnt: 'E100',
    dateMiseEnPlace: earlier(today, { days: 40 }),
    nombreRachatsGeneres: 0,
    instructionsProgramme: [{ libelleDispositifMetier: S201.plan.label }],
  };
  // The amounts have to agree with each other: 150.3 left at 50.1 a month makes three payments,
  // and 1600 left at 200 a quarter makes the eight that `nombreOccurrencesDemande` states.
  return [
    {
      ...common,
      id: 'RP-6301',
      frequence: 'Mensuelle',
      montant: 50.1,
      montantRestant: 150.3,
      dateProchaineExecution: `${next}-01-31`,
      natureFiscale: 'RETRAITE_ES',
    },
    {
      ...common,
      id: 'RP-6302',
      frequence: 'Trimestrielle',
      montant: 200,
      montantRestant: 1600,
      nombreOccurrencesDemande: 8,
      dateProchaineExecution: `${next}-02-15`,
      natureFiscale: 'RETRAITE_VVDF',
    },
  ];
}

/**
 * Gives three operations dated in the calendar year before `today`, so that they stay last year's
 * whatever the day. They cover a cancelled payment, a payment of RTT days and a matched payment,
 * all into S202.
 */
function lastYearsPayments(today: Day): Seed[] {
  // Seeds count backwards in days, so a fixed month and day of last year has to be converted. With
  // `today` at 2025-03-01, '10-06' means 2024-10-06 and gives 146. Date-only strings are parsed as
  // UTC, so a change to summer time can't leave a fraction of a day.
  const daysSince = (day: string) =>
    (Date.parse(today) - Date.parse(`${yearOf(today) - 1}-${day}`)) / 86_400_000;
  // Listed from the latest to the earliest. In the first entry `statut` must follow the spread, or
  // a status set by `paidIn` would win over 'ANNULE'.
  return [
    { ...paidIn(daysSince('10-06'), S202, 'F06', 200), statut: 'ANNULE' },
    {
      daysAgo: daysSince('06-16'),
      type: 'SOUS',
      by: 'VVENT',
      buys: [line(S202, 'F06', 320)],
      collective: { cadre: 'RTT' },
    },
    // 450 € of matching, once its levies are taken
    paidIn(daysSince('03-10'), S202, 'F06', 1000, 498.34),
  ];
}

/**
 * The two documents differ in code and content; the `map` gives both the same category and date.
 * That date is 1 January of the current year, so it never falls on a later day than `today`.
 */
const taxDocuments = (today: Day): AccountEvent[] =>
  [
    {
      code: DocumentFiscal.IFU,
      document: { id: 'RU-6601', title: 'Imprimé fiscal unique', statement: 'IFU' },
    },
    {
      code: DocumentFiscal.PAS,
      document: { id: 'RU-6602', title: 'Relevé du prélèvement à la source', statement: 'RDC_PAS' },
    },
  ].map(event => ({
    ...event,
    category: 'DOC_FISC',
    date: moment(`${yearOf(today)}-01-01`, '00:30'),
  }));

/**
 * Savers 10000063 and 10000066 both spread this array into their holdings. The spread copies the
 * array but not the positions, so a change made to one of these objects would show for both
 * savers.
 */
const PERCOL = [sixYears(S201, held('F05', 1800, 210)), sixYears(S202, held('F06', 3400, 260))];

/** Savers with something to see or to change in their profile. */
export const PROFILE: readonly Person[] = [
  person(
    '10000060',
    'MME',
    'NINON',
    'LAVERGNE',
    'three former employers, a US-person declaration due, returned mail, a linked account',
    {
      employers: [
        { company: 'E100', status: 'SORTI' },
        { company: 'E200', status: 'RETRAITE', subStatus: 'ANTICIPEE' },
        { company: 'E300', status: 'SORTI' },
      ],
      individu: { estSoumisOfac: true, estNPAIIndividu: 'Y', loginVisionAgregee: 'lien-0001' },
    },
  ),
  person('10000061', 'M', 'Anselme', 'MORVAN', 'no address, account, civility or e-mail', {
    accounts: 'none',
    individu: { civilite: null, idAdressePrincipale: null, adressePrincipaleDto: null },
    profil: { email: null, origineEmail: null, statutEmail: null, flagAdresseMailObligatoire: false },
  }),
  person('10000062', 'MME', 'Solène', 'NOGUET', 'a pending request of each kind, in each state', {
    requests: [
      {
        changes: {
          adresseIndividu: {
            voie: '4 PLACE DU PILORI',
            codePostal: '49100',
            ville: 'ANGERS',
            pays: 'FRANCE',
          },
        },
      },
      { changes: { dateRetraite: { dateRetraite: '2024-06-30' } } },
      { changes: { ibanVirement: otherAccount(620_003) }, statut: 'A_TRAITER', flagUpload: true },
      {
        changes: {
          fiscalIndividu: {
            dateNaissance: '1984-05-17',
            villeNaissance: 'BOSTON',
            codePaysNaissance: 'USA',
            nationalite: 'FRA',
          },
        },
        statut: 'EN_COURS',
        flagUpload: true,
      },
      {
        changes: { etatCivil: { civilite: 'MME', nom: 'NOGUET-RIVIÈRE', prenom: 'SOLÈNE' } },
        statut: 'ATT_PJ',
      },
      { changes: { ibanPrelevement: otherAccount(620_004) }, statut: 'ATT_PJ' },
    ],
  }),
  person('10000063', 'M', 'Firmin', 'OLLIVIER', 'two scheduled payments and two scheduled withdrawals', {
    individu: { flagRetraiteJustifiee: true },
    employers: [{ company: 'E100', status: 'RETRAITE' }],
    holdings: [...EVERYDAY, ...PERCOL, sixYears(PAID_INTO, held('F09', 4200, 180))],
    scheduledPayments: [
      {
        frequency: 'Mensuelle',
        lines: [line(S101, 'F01', 60), line(S201, 'F05', 50), line(S101, 'F02', 40)],
      },
      { frequency: 'Trimestrielle', lines: [line(PAID_INTO, 'F09', 300)] },
    ],
    schedules: withdrawals,
  }),
  person(
    '10000064',
    'MME',
    'Capucine',
    'PRIGENT',
    'confirms by password; four devices, 25 sign-ins, a subscription',
    {
      signIn: { secondFactor: 'password' },
      devices: [
        { platform: 'ios', osVersion: '18', nomDuTerminal: 'Téléphone du bureau' },
        BROWSER,
        BANNED_PHONE,
      ],
      visits: 25,
      subscriptions: [Abonnement.NIVEAU_2],
    },
  ),
  person(
    '10000065',
    'M',
    'Aurélien',
    'QUÉRÉ',
    'signs in with a code by SMS; lives abroad; a debit account without mandate',
    {
      employers: [
        { company: 'E200', status: 'PRESENT' },
        { company: 'E100', status: 'SORTI' },
      ],
      signIn: { then: 'sms' },
      profil: { type2FA: 'SMS', flagActivation2fa: true },
      accounts: 'unsigned',
      individu: {
        adressePrincipaleDto: {
          voie: '27 RUE DES FORGES',
          lieuDit: null,
          codePostal: null,
          ville: '4000 LIEGE',
          pays: 'BELGIQUE',
          paysIso3: 'BEL',
          codeUn: 'BE',
        },
        individuFiscaliteDto: { residenceFiscale: 'NRES', codePaysFiscalDeclare: 'BEL' },
      },
    },
  ),
  person(
    '10000066',
    'MME',
    'Bérénice',
    'ROUAULT',
    'two contracts with their documents; last year’s tax figures and documents',
    {
      holdings: [
        ...PERCOL,
        sixYears(WITH_MANDATE, held('F09', 6100, 340)),
        sixYears(WITHOUT_MANDATE, held('F09', 2300, 90)),
      ],
      operations: lastYearsPayments,
      events: taxDocuments,
    },
  ),
];
