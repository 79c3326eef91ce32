/*
 * Assembles the savers to begin with, from sign-in cases to full portfolios. Holdings are module
 * constants, built once from plan parts and funds, whereas operations that depend on the date are
 * functions that get the day of the run. The first saver gathers the most: holdings, alerts,
 * requests, events and migrated operations. A later one reuses her holdings, events and
 * operations, the last with identifiers of their own.
 */
import { alertsOfCamille, noticesOfLea } from '../alerts';
import { eventsOfCamille } from '../events';
import { held, june, ownPlan, type Position, since, sixYears, today } from '../holdings';
import type { FundId } from '../funds';
import { migratedPayment, migratedSwitch } from '../migrated';
import { operationsOfCamille } from '../operations';
import {
  free,
  integral,
  retirementContract,
  S101,
  S102,
  S201,
  S202,
  S203,
  S204,
  S401,
  S501,
  S601,
  type Plan,
} from '../plans';
import { person, type Person } from './person';

/**
 * One contract for two parts, S301 for the company's contributions and S302 for voluntary
 * payments.
 */
const CONTRACT = retirementContract('48213007', { id: 'C-3001', member: 'A-3001' });
/**
 * A constant because the migrated payment and switch must name the very part that the holdings
 * contain.
 */
const S302 = free('S302', CONTRACT, 'VVDF', ['F14', 'F13']);
/**
 * Where a fund lists maturities, they add up to its amount: F02 in S101 has 1000 + 678.35 + 1000 +
 * 1000 = 3678.35, and `allocated` there equals that sum. Two maturities may fall in the same June,
 * and one may be zero, as in F04 of S102. S601 is a plan without any fund held. Another saver
 * shares this list, so a change shows with both.
 */
const CAMILLE: readonly Position[] = [
  sixYears(S401, held('F03', 2000, -20.1), held('F06', 1264.9, 55.2)),
  {
    ...sixYears(
      S101,
      held('F01', 5241, 861.42, june(-1, 1241), june(3, 4000)),
      held('F02', 3678.35, 352.18, june(-2, 1000), june(-1, 678.35), june(1, 1000), june(1, 1000)),
    ),
    allocated: 3678.35,
  },
  sixYears(
    S102,
    held('F03', 2440.31, -41.77, june(1, 2000), june(2, 440.31)),
    held('F04', 1487.2, 58.6, today(1291.2), june(1, 0), june(2, 196)),
  ),
  sixYears(S201, held('F05', 4210.4, 612.3), held('F02', 2105.75, 198.4)),
  sixYears(S202, held('F06', 3180, 301.15), held('F07', 2604.95, 142.08), held('F03', 1215, -18.25)),
  sixYears(S203, held('F02', 1050, 64.1), held('F08', 524, 12.35)),
  sixYears(S204, held('F06', 2000, 88.7), held('F04', 1512, 31.9)),
  sixYears(integral('S301', CONTRACT, 'CO', ['F09']), held('F09', 4917.48)),
  sixYears(S302, held('F14', 1200, 92.1), held('F13', 800, -12.4)),
  sixYears(S501, held('F10', 2068.66, -212.35, june(2, 2068.66)), held('F15', 500, 0, june(-1, 500))),
  sixYears(S601),
];

/**
 * Puts the whole amount into a single maturity: `lockedFor(5, 'F04', 1000)` holds 1000 in F04, all
 * of it due in the June five years on. The 0 takes the place where other holdings give a figure
 * such as 861.42.
 */
const lockedFor = (years: number, fund: FundId, amount: number) => held(fund, amount, 0, june(years, amount));

/** Plans too young for some of the chart's periods, and one without any history. */
const CLARA: readonly Position[] = [
  since(2, ownPlan('H02'), lockedFor(5, 'F04', 1000)),
  since(4, ownPlan('H04'), lockedFor(5, 'F04', 2000)),
  since(9, ownPlan('H09'), lockedFor(5, 'F04', 4000)),
  since(
    14,
    ownPlan('H14', ['F04', 'F07', 'F11']),
    ...(['F04', 'F07', 'F11'] as const).map(fund => lockedFor(4, fund, 1000)),
  ),
  since(null, ownPlan('H00'), lockedFor(5, 'F04', 5000)),
];

/**
 * What two of the plans below have in common. They still differ in `keeper`, and one of them also
 * gives a `contractType`; a change here reaches both.
 */
const INSURED_PERCO: Partial<Plan> = { family: 'ER', type: 'PERCO', legalType: 'PERCOL', insured: true };

/** Nothing held: one card invites to act, one shows its zero, one is hidden. */
const DENIS: readonly Position[] = [
  sixYears(ownPlan('Z1')),
  sixYears(ownPlan('Z2', ['F04'], { ...INSURED_PERCO, contractType: 'PERCO', keeper: '0-QIRV' })),
  sixYears(ownPlan('Z3', ['F04'], { ...INSURED_PERCO, keeper: '0-R9NH' })),
];

/**
 * The contract has its own number and identifiers, ending in 13 like the saver's login, so it does
 * not collide with those of the others. Its fund is held without maturities.
 */
const MONIQUE: readonly Position[] = [
  sixYears(
    integral('S313', retirementContract('48213013', { id: 'C-3013', member: 'A-3013' }), 'CO', ['F09']),
    held('F09', 8600),
  ),
];

/**
 * The second part starts from the same helper as the first and then overrides label, type and
 * legal type, with `art83` set to false. The overrides must follow the spread, or the helper's own
 * values would win.
 */
const RACHID: readonly Position[] = [
  sixYears(
    integral('S314', retirementContract('48213014', { id: 'C-3014', member: 'A-3014' }), 'CO', ['F09']),
    held('F09', 6200),
  ),
  sixYears(
    integral(
      'S324',
      {
        ...retirementContract('ART39'),
        label: 'Retraite supplémentaire',
        type: 'ART39',
        legalType: 'ART39',
        art83: false,
      },
      'CO',
      ['F09'],
    ),
    held('F09', 900),
  ),
];

/** The savers to start with: signing in, the home page, the plans. */
export const FIRST: readonly Person[] = [
  person(
    '10000001',
    'MME',
    'Camille',
    'VERRIER',
    'plans of every family, alerts, a bonus to choose for: start here',
    {
      holdings: CAMILLE,
      alerts: alertsOfCamille,
      requests: [{ id: 'DS-1002', changes: { retentionDispo: {} } }],
      subscription: { part: S101.id, profile: 'WEXIL-EQUILIBRE', performance: 0.052 },
      operations: operationsOfCamille,
      events: eventsOfCamille,
      migrated: [
        migratedPayment(S302, 'M-2102', '2021-11-15', 'F14', 400),
        migratedSwitch(S302, 'M-2101', '2021-04-02', ['F13', 'F14'], 1500),
      ],
      employers: [
        { company: 'E100', status: 'PRESENT' },
        { company: 'E200', status: 'SORTI' },
      ],
    },
  ),
  person('10000002', 'M', 'Nadir', 'BELKACEM', 'asked for a code at sign-in', { signIn: { then: 'code' } }),
  person('10000003', 'MME', 'Solène', 'GARREC', 'asked for a code by text message', {
    signIn: { then: 'sms' },
  }),
  person('10000004', 'M', 'Hugo', 'MAILLARD', 'asked for the password again', {
    signIn: { then: 'password', secondFactor: 'password' },
  }),
  person('10000005', 'MME', 'Inès', 'KERVADEC', 'approves a sign-in on her phone: POST /local/push/{jti}', {
    profil: { type2FA: 'PUSH', flagActivation2fa: true },
  }),
  person('10000006', 'M', 'Marcel', 'OUDIN', 'has died: nobody gets in, not even an adviser', {
    individu: { oppositionIndividu: 'Decede' },
  }),
  person(
    '10000007',
    'MME',
    'Tania',
    'LOPES',
    'locked out: her way back is in /local/messages?login=10000007',
    { signIn: { failures: 3 } },
  ),
  person('10000008', 'M', 'Paul', 'ESTÈVE', 'must choose a new password', { signIn: { mustSecure: true } }),
  person('10000009', 'MME', 'Léa', 'BOURDIN', 'has alerts to acknowledge', { notices: noticesOfLea }),
  person('10000010', 'M', 'Yanis', 'ROCHE', 'signs in for the first time', {
    user: { dateAcceptationCGU: null, dtAvantDerConnexionUtilisateur: null, flagMdpProvisoire: true },
    profil: {
      origineEmail: 'ENTREPRISE',
      telPortable: null,
      indicatifTelPortable: null,
      statutTelPortable: null,
    },
    withoutPhone: true,
  }),
  person('10000011', 'MME', 'Clara', 'FONTANEL', 'plans begun 2 to 14 months ago', { holdings: CLARA }),
  person('10000012', 'M', 'Denis', 'AUBRY', 'plans without money', { holdings: DENIS }),
  person('10000013', 'MME', 'Monique', 'TESSIER', 'draws a pension', {
    holdings: MONIQUE,
    employers: [
      { company: 'E100', status: 'RETRAITE' },
      { company: 'E200', status: 'SORTI' },
    ],
    individu: { estSalarieRentier: true, flagRetraiteJustifiee: true },
  }),
  person('10000014', 'M', 'Rachid', 'AMRANI', 'one retirement contract', {
    holdings: RACHID,
    employers: [{ company: 'E200', status: 'PRESENT' }],
  }),
  person('10000015', 'MME', 'Zoé', 'LAMBERT', 'no plan yet', {
    holdings: [],
    employers: [{ company: 'E300', status: 'PRESENT' }],
    individu: { estVisionAgregeeActiveeEnt: false },
  }),
  person(
    '10000017',
    'MME',
    'Ombline',
    'SERRET',
    'owns what Camille does; answers leave out what may be absent',
    {
      isTerse: true,
      holdings: CAMILLE,
      // Gives the borrowed operations identifiers of their own, since two savers would otherwise
      // own the same ones: "OI-2101" would become "OI-172101". A seed without an identifier stays
      // without, thanks to `?.`, and one without "OI-" keeps what it has. The spread makes a new
      // object, so the seeds that `operationsOfCamille` returns are not altered. Events are taken
      // over as they are.
      operations: today =>
        operationsOfCamille(today).map(seed => ({ ...seed, id: seed.id?.replace('OI-', 'OI-17') })),
      events: eventsOfCamille,
    },
  ),
];
