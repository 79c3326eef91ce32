import { ACHAT_RESIDENCE_PRINCIPALE, CodeAlerte, DEBLOCAGE_EXCEPTIONNEL } from '@zuv/models';
import { type Day, earlier, later } from '@zuv/utils/days';
import { alert, proofsMissing } from '../alerts';
import { moment } from '../calendar';
import type { AccountEvent } from '../events';
import type { FundId } from '../funds';
import { held, june, sixYears, today as available } from '../holdings';
import { iban } from '../iban';
import { insert } from '../inserts';
import { type Migrated, migratedPayment, migratedSwitch } from '../migrated';
import { contribution, invested, paidIn } from '../operations';
import { fee, line, netOfLevies, type Sale, type Seed, tax } from '../orders';
import { free, retirementContract, S101, S102, S201, S202, S401, S501, S601 } from '../plans';
import { person, type Person } from './person';

const withdrawal = (daysAgo: number, sells: Sale[], more: Partial<Seed> = {}): Seed => ({
  daysAgo,
  type: 'RACH_AE',
  by: 'PARTIEL',
  statut: 'VALIDE',
  sells,
  payments: [{ type: 'VIROUT' }],
  ...more,
});
const early = (codeMotifDeblocage: string, more: Seed['more'] = {}): Partial<Seed> => ({
  type: 'RACH_HE',
  more: { codeMotifDeblocage, ...more },
});
const switched = (daysAgo: number, sells: Sale[], buys: Sale[], more: Partial<Seed> = {}): Seed => ({
  daysAgo,
  type: 'ARB',
  by: 'LIBRE',
  sells,
  buys,
  ...more,
});
const managementFee = (daysAgo: number, by: string, sale: Sale): Seed => ({
  daysAgo,
  type: 'RACH_HE',
  by,
  sells: [sale],
  fees: [fee('FRAIS_GESTION', sale.amount)],
  more: { typeFonds: by === 'FR_ENC_EU' ? 'EURO' : 'UC' },
});
const allAvailable = (fund: FundId, amount: number) => held(fund, amount, 0, available(amount));

const OLD_CONTRACT = free('S325', retirementContract('48213025', { id: 'C-3025', member: 'A-3025' }), 'CO', [
  'F09',
  'F14',
]);

/** One booked operation of every type and case, a week apart. */
function oneOfEach(today: Day): Seed[] {
  const closedAccount = iban(250_001);
  const paid = { statut: 'CPTA', payments: [{ type: 'VIROUT', iban: closedAccount }] } as const;
  const form = { deadline: earlier(today, { days: 5 }) };
  const onDay = (days: number) => ({
    more: { dateVlExecution: earlier(today, { days }), dateVlReel: earlier(today, { days }) },
  });
  const seeds: Seed[] = [
    withdrawal(0, [line(S101, 'F11', 300)]),
    {
      ...paidIn(0, S101, 'F01', 400, 400),
      id: 'OI-2501',
      payments: [{ type: 'CBQIN' }],
      more: { operationsLiees: ['OI-2501', 'OI-2502'] },
    },
    {
      daysAgo: 0,
      id: 'OI-2502',
      type: 'SOUS',
      by: 'ABD',
      matching: [line(S201, 'F05', 150)],
      more: { operationsLiees: ['OI-2501'] },
    },
    {
      ...invested(today, 0, 'INT', 'F01', 2000),
      ...form,
      ...paid,
      buys: [line(S101, 'F01', 1000), line(S201, 'F05', 306)],
      collective: {
        motEntreprise: '<p>Chère collègue, cher collègue,</p><p>Merci pour cette belle année.</p>',
        encarts: [insert('CIB-2501', 'Le guide de l’intéressement', 'guide.pdf')],
      },
    },
    { ...invested(today, 0, 'RSP', 'F02', 900), ...form },
    { ...invested(today, 0, 'PPV', 'F07', 500), ...form },
    switched(
      0,
      [line(S101, 'F02', 900)],
      [line(S101, 'F01', 600, onDay(45)), line(S101, 'F01', 300, onDay(44))],
    ),
    switched(0, [line(S101, 'F11', 500)], [line(S101, 'F01', 300), line(S101, 'F07', 200)], { by: 'WEXIL' }),
    {
      daysAgo: 0,
      type: 'SOUS',
      by: 'VVENT',
      ...form,
      buys: [line(S202, 'F06', 1200)],
      matching: [line(S202, 'F06', 100)],
      collective: { cadre: 'RTT' },
      more: {
        cetNbJoursCumules: 12,
        cetNbJoursTransferables: 10,
        cetNbJoursSaisi: 4,
        cetNbJoursTransferablesAbd: 2,
        cetNbJoursAbdSaisi: 2,
      },
    },
    withdrawal(0, [line(S101, 'F01', 700)], { ...paid, fees: [tax('PS', 9.5), tax('PSOL', 4.1)] }),
    withdrawal(0, [line(S101, 'F07', 450)], {
      ...paid,
      by: 'TOTAL',
      payments: [{ type: 'CHQOUT' }],
      fees: [fee('FRAIS_CHEQUE', 2.5)],
    }),
    withdrawal(0, [line(S101, 'F11', 120)], { ...paid, by: 'CREANCES' }),
    withdrawal(0, [line(S601, 'CCB1', 250)], { ...paid, by: 'TR_ECHUE', payments: [{ type: 'ENTPAY' }] }),
    withdrawal(0, [line(S102, 'F03', 1500)], {
      ...paid,
      ...early('MARIAGE_PACS', { listPAS: [{ assiettePas: 150 }] }),
      by: 'TOTAL_INDISPO',
    }),
    {
      daysAgo: 0,
      type: 'ECHLEG',
      by: 'ECHLEG',
      ...form,
      ...paid,
      sells: [line(S101, 'F02', 1000)],
      buys: [line(S101, 'F02', 400, { relocked: true }), line(S201, 'F05', 350)],
    },
    {
      ...switched(0, [line(S101, 'F13', 620)], [line(S101, 'F07', 620)], { type: 'OST', by: 'FUSION' }),
      collective: { vlAvant: 28.94, vlApres: 45.12 },
    },
    {
      ...switched(0, [line(S501, 'F10', 361.8)], [line(S501, 'F10', 361.8)], { type: 'OST', by: 'REAJUS' }),
      collective: { valeurUnitaireCoupon: 1.25, vlAvant: 37.43, vlApres: 36.18 },
    },
    { daysAgo: 0, type: 'DISTRIBUTION', by: 'INTERETS', buys: [line(S501, 'F10', 42.6)] },
    { daysAgo: 0, type: 'TRSF', by: 'GAG_CASH', buys: [line(S101, 'F07', 1800)] },
    {
      daysAgo: 0,
      type: 'TRSF',
      by: 'PER_CASH',
      sells: [line(S201, 'F02', 650)],
      payments: [{ type: 'VIRADMC', iban: iban(250_009) }],
    },
    switched(0, [line(S101, 'F05', 880)], [line(S201, 'F05', 880)], { type: 'TRSF', by: 'GAG_TITR' }),
    switched(0, [line(S501, 'F15', 395)], [line(S501, 'F10', 395)], {
      type: 'TRSF',
      by: 'GAG_TITR',
      more: { codeEnt: '521915', codeLibelleComm: 'TRSFGAG_TITRAUG_CAP' },
    }),
    contribution(today, 160, S401, 'F06', 420),
    { ...contribution(today, 167, S401, 'F06', 36.5), by: 'COTIS_REGUL' },
    managementFee(0, 'FR_ENC_EU', line(OLD_CONTRACT, 'F09', 14.2)),
    managementFee(0, 'FR_ENC_UC', line(OLD_CONTRACT, 'F14', 6.75)),
  ];
  return seeds.map((seed, index) => ({ ...seed, daysAgo: 6 + 7 * index }));
}

function withdrawalsInProgress(today: Day): Seed[] {
  const cash = (amount: number) => line(S101, 'F11', amount);
  const ccb = (amount: number) => line(S601, 'CCB1', amount);
  const locked = (amount: number) => [line(S101, 'F07', amount)];
  const dateNumerisation = earlier(today, { days: 3 });
  return [
    withdrawal(1, [line(S101, 'F01', 1500, { threshold: { direction: 'PLANCHER', value: 150 } })]),
    withdrawal(1, locked(2400), {
      ...early('MARIAGE_PACS'),
      statut: 'FIN_SAISIE',
      request: 'DS-1026',
      proofs: 'refused',
    }),
    withdrawal(2, [cash(30_000)]),
    withdrawal(2, [cash(810)], { payments: [{ type: 'ENTPAY' }] }),
    withdrawal(2, [cash(820)], { payments: [{ type: 'ENTPAY', amount: 300 }, { type: 'VIROUT' }] }),
    withdrawal(3, [ccb(830)]),
    withdrawal(3, [ccb(400), cash(440)]),
    withdrawal(3, [cash(850)], { payments: [{ type: 'VIROUT', statut: 'CREANCE' }], executed: 'sales' }),
    withdrawal(4, locked(9000), {
      ...early(ACHAT_RESIDENCE_PRINCIPALE, {
        dateNumerisation,
        evenementMotifDto: { flagReglementTiers: true },
      }),
      payments: [{ type: 'VIROUT', iban: iban(260_009), more: { particularite: 'INDIV' } }],
    }),
    withdrawal(4, locked(870), early(DEBLOCAGE_EXCEPTIONNEL)),
    withdrawal(4, [line(S101, 'F50', 880)]),
    withdrawal(8, [cash(890)], { payments: [{ type: 'VIROUT', statut: 'EMIS' }], executed: 'sales' }),
  ];
}

function switchesAndForms(today: Day): Seed[] {
  const waiting = { statut: 'FIN_SAISIE' } as const;
  const answered = { ...waiting, deadline: later(today, { days: 10 }) };
  const threshold = { direction: 'PLANCHER', value: 155 } as const;
  return [
    switched(1, [line(S101, 'F01', 700, { threshold })], [line(S101, 'F11', 700)], waiting),
    switched(1, [line(S102, 'F03', 400), line(S102, 'F04', 200)], [line(S101, 'F07', 600)], waiting),
    switched(2, [line(S101, 'F01', 300), line(S101, 'F02', 200)], [line(S201, 'F05', 500)], waiting),
    switched(4, [line(S101, 'F02', 450)], [line(S101, 'F07', 450)], { statut: 'VALIDE', executed: 'sales' }),
    { ...invested(today, 3, 'INT', 'F01', 1000), ...answered, matching: [line(S101, 'F01', 200)] },
    {
      ...switched(5, [line(S101, 'F11', 500)], [line(S201, 'F05', 500)], answered),
      type: 'ECHLEG',
      by: 'ECHLEG',
    },
    {
      daysAgo: 6,
      type: 'SOUS',
      by: 'VVENT',
      ...answered,
      buys: [line(S201, 'F02', netOfLevies(400))],
      more: { cetNbJoursCumules: 6, cetNbJoursTransferables: 5, cetNbJoursSaisi: 2 },
    },
    { ...paidIn(7, S101, 'F02', 250), ...waiting, payments: [{ type: 'CHQIN' }], request: 'DS-1027' },
    withdrawal(2, [line(S101, 'F11', 350)]),
  ];
}

function scheduleEvents(today: Day): AccountEvent[] {
  const date = (days: number) => moment(earlier(today, { days }), '11:00');
  return [
    { id: 'EV-2701', category: 'NOTIFICATION', code: 'EVT-IND-CAMPAGNE', date: date(1) },
    {
      category: 'OPERATION',
      code: 'EVT-IND-VVP-CREATION',
      date: date(40),
      scheduled: { id: 'VVP-2701', nature: 'VVP' },
    },
    {
      category: 'OPERATION',
      code: 'EVT-IND-RACH-PROG-CREATION',
      date: date(60),
      scheduled: { id: 'RP-2701', nature: 'RACHAT_PROG' },
    },
  ];
}

const CONTRACT = free('S328', retirementContract('48213028', { id: 'C-3028', member: 'A-3028' }), 'VVDF', [
  'F09',
  'F14',
]);

/** Ten rows, a page of maturities that the journal hides, two more rows. */
function contractOperations(today: Day): Seed[] {
  const monthly = (daysAgo: number) => contribution(today, daysAgo, CONTRACT, 'F09', 180);
  const hidden = (daysAgo: number): Seed => ({
    daysAgo,
    type: 'ECHLEG',
    by: 'ECHLEG',
    statut: 'EN_COURS',
    event: null,
    sells: [line(CONTRACT, 'F09', 10)],
    more: { specifiqueEcheanceLegale: null },
  });
  return [
    {
      daysAgo: 2,
      type: 'SOUS',
      by: 'VV',
      statut: 'FIN_SAISIE',
      buys: [line(CONTRACT, 'F14', 490)],
      fees: [fee('FRAIS_VERSEMENT', 10)],
      payments: [{ type: 'CHQIN' }],
    },
    switched(3, [line(CONTRACT, 'F09', 800)], [line(CONTRACT, 'F14', 800)], { statut: 'VALIDE' }),
    withdrawal(
      4,
      [line(CONTRACT, 'F09', 1200)],
      early('INVALIDITE', { dateNumerisation: earlier(today, { days: 3 }) }),
    ),
    managementFee(20, 'FR_ENC_EU', line(CONTRACT, 'F09', 11.4)),
    managementFee(21, 'FR_ENC_UC', line(CONTRACT, 'F14', 3.2)),
    ...[30, 60, 90, 120, 150, 300, 330].map(monthly),
    ...Array.from({ length: 10 }, (_, index) => hidden(200 + index)),
  ];
}

const MIGRATED: readonly Migrated[] = [
  migratedPayment(CONTRACT, 'M-2813', '2021-12-20', 'F09', 750, {
    codeModePaiement: 'CHQ',
    codeCanalOperation: 'COURRIER',
    codeStatutDemande: 'EN_COURS',
  }),
  migratedSwitch(CONTRACT, 'M-2812', '2021-12-02', ['F09', 'F14'], 1000),
  ...Array.from({ length: 11 }, (_, index) =>
    migratedPayment(CONTRACT, `M-${2811 - index}`, earlier('2021-11-05', { months: index }), 'F09', 100, {
      libelleTypeVersement: 'Versement programmé',
      codeTypeVersement: 'VVP',
      echeancier: { codePeriodicite: 'M', jourPrelevement: 5 },
    }),
  ),
];

export const JOURNAL: readonly Person[] = [
  person('10000025', 'M', 'Octave', 'RIVIÈRE', 'an operation of every kind in his history; no bank account', {
    accounts: 'none',
    employers: [
      { company: 'E100', status: 'PRESENT' },
      { company: 'E200', status: 'SORTI' },
    ],
    holdings: [
      sixYears(S101, held('F01', 3400, 280, june(4, 3400)), allAvailable('F11', 900)),
      sixYears(S201, held('F05', 1900, 120)),
      sixYears(S202, held('F06', 1300, 35)),
      sixYears(S501, held('F10', 800, 0, june(4, 800))),
      sixYears(S401, held('F06', 1300, 40)),
      sixYears(OLD_CONTRACT, held('F09', 2800), held('F14', 700, 35)),
    ],
    operations: oneOfEach,
  }),
  person(
    '10000026',
    'MME',
    'Maud',
    'LECERF',
    'a withdrawal in progress for each thing that a payment may wait for',
    {
      holdings: [
        sixYears(
          S101,
          allAvailable('F01', 2000),
          allAvailable('F11', 36_000),
          allAvailable('F50', 1000),
          held('F07', 14_000, 0, june(3, 14_000)),
        ),
        sixYears(S601, allAvailable('CCB1', 1500)),
      ],
      operations: withdrawalsInProgress,
      alerts: () => [proofsMissing('DS-1026')],
    },
  ),
  person(
    '10000027',
    'M',
    'Lukas',
    'BRANDT',
    'switches in progress, answered forms, a cheque; a German account',
    {
      individu: {
        ibanDto: [
          {
            id: 'B-53',
            iban: 'DE31999999990000270001',
            codeBic: 'XIQBDEFFXXX',
            flux: 'VIR',
            statut: 'Actif',
            metier: 'ZUV',
            created: '2022-04-04',
          },
        ],
      },
      holdings: [
        sixYears(
          S101,
          held('F01', 3000, 190, june(2, 3000)),
          held('F02', 1500, 60, june(3, 1500)),
          allAvailable('F11', 1200),
        ),
        sixYears(S102, held('F03', 400, 0, june(2, 400)), held('F04', 200, 0, june(2, 200))),
      ],
      operations: switchesAndForms,
      events: scheduleEvents,
      alerts: () => [
        alert('Devenez actionnaire', 'Cette offre attend votre réponse.', {
          id: 'AL-2701',
          code: CodeAlerte.CAMPAGNE_A_FAIRE,
          categorie: 'Journal',
          actionUrl: '/#/help',
          idEvenement: 'EV-2701',
        }),
      ],
    },
  ),
  person(
    '10000028',
    'MME',
    'Hélène',
    'SABATIER',
    'one retirement contract with a long history, partly migrated',
    {
      accounts: 'none',
      employers: [{ company: 'E200', status: 'PRESENT' }],
      holdings: [sixYears(CONTRACT, held('F09', 7400), held('F14', 1100, 85))],
      operations: contractOperations,
      migrated: MIGRATED,
    },
  ),
  person(
    '10000029',
    'M',
    'Dale',
    'MERCIER',
    'has left; subject to OFAC, not cleared: his withdrawal is held',
    {
      individu: { estSoumisOfac: true },
      employers: [{ company: 'E100', status: 'SORTI' }],
      holdings: [sixYears(S101, allAvailable('F11', 9000))],
      operations: () => [withdrawal(3, [line(S101, 'F11', 6000)])],
    },
  ),
];
