/*
 * Assembles four savers who have something under way: two with a form for leave days, one whose
 * requests wait for proofs, one who has asked for transfers. Their operations, alerts, transfers
 * and events refer to each other by identifier or by date, and nothing here checks that they
 * agree. `leaveDays` returns a pair of functions that is spread into a saver, while the last two
 * savers write theirs in place. Dates are counted from the `today` that these functions receive.
 */
import {
  CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83,
  CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PEE_PERCO,
} from '@zuv/models';
import { type Day, earlier, later, yearOf } from '@zuv/utils/days';
import { proofsMissing } from '../alerts';
import { moment } from '../calendar';
import { TRANSFER_ASKED } from '../events';
import { EVERYDAY, held, june, since, sixYears } from '../holdings';
import { iban } from '../iban';
import { insert } from '../inserts';
import { reminders } from '../option-forms';
import { line, type Seed } from '../orders';
import { integral, type Plan, retirementContract, S101, S102, S201, S712, S713 } from '../plans';
import { person, type Person } from './person';

/** A form that offers 15 days, with its card on the home page. */
function leaveDays(id: string, { more, collective, ...rest }: Partial<Seed>): Partial<Person> {
  // `more` and `collective` are taken out of the argument and merged into their defaults; left in
  // `rest`, they would replace those objects whole and lose the 15 days or the dates of the
  // financial year. `rest` comes last, so a caller can override any other default. The form is 2
  // days old and closes in 13, which gives it 15 days in total.
  const operations = (today: Day): Seed[] => [
    {
      id,
      daysAgo: 2,
      type: 'SOUS',
      by: 'VVENT',
      statut: 'EN_COURS',
      deadline: later(today, { days: 13 }),
      more: { cetNbJoursTransferables: 15, ...more },
      collective: {
        dateDebutExercice: `${yearOf(today)}-01-01`,
        dateFinExercice: `${yearOf(today)}-12-31`,
        ...collective,
      },
      ...rest,
    },
  ];
  // The alerts are computed from the same operations for the same day, so the card can't drift
  // from the form it announces. Spreading this result into a saver sets both keys and replaces any
  // `operations` or `alerts` written before it.
  return { operations, alerts: today => reminders(operations(today)) };
}

/**
 * Merged into `collective`, so the form keeps its default dates beside the letter. The text is
 * HTML and its tags have to stay balanced across the two joined strings.
 */
const LETTER = {
  motEntreprise:
    '<p>Chère collègue, cher collègue,</p><p>Les jours de votre compte épargne-temps peuvent ' +
    '<b>rejoindre vos plans d’épargne</b>. Le guide joint vous dit comment.</p>',
  encarts: [insert('CIB-7601', 'Le guide du compte épargne-temps', 'guide.pdf')],
};

/**
 * Three of the four waiting requests; the fourth, DS-7804, comes from `RELEASE`. The first has had
 * an upload and a refused proof, the second groups two changes under one identifier, and the third
 * changes a bank account alone.
 */
const WAITING: Person['requests'] = [
  {
    id: 'DS-7801',
    changes: {
      adresseIndividu: {
        voie: '3 impasse des Mûriers',
        lieuDit: null,
        codePostal: '49000',
        ville: 'ANGERS',
        pays: 'FRANCE',
      },
    },
    basis: 'MAD_GED_MAJREF_ADR_HEBERGE',
    statut: 'ATT_PJ',
    flagUpload: true,
    refused: 'JUSTIF_DOMICILE',
  },
  {
    id: 'DS-7802',
    changes: {
      etatCivil: { civilite: 'MME', nom: 'LEBRUN', prenom: 'Apolline' },
      fiscalIndividu: {
        idPco: 'PCO-7802',
        dateNaissance: '1984-05-17',
        villeNaissance: 'NANTES',
        codePaysNaissance: 'FRA',
        nationalite: 'FRA',
      },
    },
  },
  { id: 'DS-7803', changes: { ibanVirement: { iban: iban(780_009), codeBic: 'XIQBFRPPXXX' } } },
];

/**
 * An operation that carries its own request: `request` names DS-7804 and `proofs` marks it as
 * incomplete. The same identifier is repeated in the saver's alert and must change with it.
 */
const RELEASE: Seed = {
  id: 'OI-7804',
  daysAgo: 1,
  type: 'RACH_HE',
  by: 'PARTIEL',
  statut: 'FIN_SAISIE',
  sells: [line(S101, 'F04', 1800)],
  payments: [{ type: 'VIROUT' }],
  more: { codeMotifDeblocage: 'MARIAGE_PACS' },
  request: 'DS-7804',
  proofs: 'missing',
};

/**
 * Takes a single digit, which completes both the contract number and the identifiers: 1 gives
 * 48213791, C-3791, A-3791 and S3791. A second digit would lengthen them all.
 */
function contract(number: number, amount: number, more: Partial<Plan> = {}) {
  const plan = retirementContract(`4821379${number}`, { id: `C-379${number}`, member: `A-379${number}` });
  // `more` is spread after the company, so it can replace that as well as the plan's type. The
  // second contract uses it to become one of article 82, which means switching `art83` off as well
  // as changing both types.
  return sixYears(
    integral(`S379${number}`, { ...plan, company: 'E100', ...more }, 'CO', ['F09']),
    held('F09', amount),
  );
}

/** Saving leave days, sending the proofs of a request, bringing savings in. */
export const REQUESTS: readonly Person[] = [
  person('10000076', 'M', 'Anatole', 'PERRIN', 'leave days: a letter, matched days, two plans', {
    holdings: [
      since(30, S101, held('F01', 2000, 140, june(3, 2000))),
      since(null, S102),
      since(30, S201, held('F05', 900, 60)),
    ],
    ...leaveDays('OI-7601', {
      daysValue: 3000,
      more: { cetNbJoursCumules: 22, cetNbJoursTransferablesAbd: 2 },
      collective: LETTER,
    }),
  }),
  person(
    '10000077',
    'MME',
    'Maëlle',
    'GIRAUD',
    'leave days without a value, one plan; savings at a former employer',
    {
      employers: [
        { company: 'E710', status: 'PRESENT' },
        { company: 'E100', status: 'SORTI' },
      ],
      holdings: [since(30, S712, held('F02', 700, 25)), since(null, S713), ...EVERYDAY],
      ...leaveDays('OI-7701', { company: 'E710', collective: { cadre: 'CONGES_PAYES', encarts: null } }),
    },
  ),
  person('10000078', 'MME', 'Apolline', 'MARTY', 'four requests that wait for her proofs', {
    requests: WAITING,
    operations: () => [RELEASE],
    // Must name the request that `RELEASE` carries, since the alert is built from the identifier
    // alone.
    alerts: () => [proofsMissing('DS-7804')],
  }),
  person('10000079', 'M', 'Firmin', 'LACAZE', 'two contracts, one of article 82; two earlier transfers', {
    holdings: [
      ...EVERYDAY,
      contract(1, 7400),
      contract(2, 3100, { type: 'ART82', legalType: 'ART82', art83: false, insurance: true }),
    ],
    transfers: today => [
      {
        referenceDS: 'DS-7902',
        type: CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83,
        dateUpload: earlier(today, { days: 9 }),
        statut: 'A_TRAITER',
      },
      {
        referenceDS: 'DS-7901',
        type: CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PEE_PERCO,
        dateUpload: earlier(today, { days: 41 }),
        statut: 'EN_COURS',
      },
    ],
    // The days 9 and 41 repeat those of the two transfers above, so each has an event on its own
    // date. The spread makes a new object for each one and leaves the shared `TRANSFER_ASKED`
    // untouched.
    events: today =>
      [9, 41].map(days => ({ ...TRANSFER_ASKED, date: moment(earlier(today, { days }), '10:20') })),
  }),
];
