/*
 * Builds savers who still have to choose what becomes of a bonus or of savings that mature.
 * `toAnswer` supplies what open forms have in common, `bonus` and `maturity` complete it by kind,
 * and `forms` turns a list of them into a saver's operations together with the alerts that remind
 * of them. Dates are counted from the day passed in, so the forms stay open whenever a run starts.
 * Company letters, alerts and a profiled plan part are kept as constants beside the savers who use
 * them.
 */
import { type Alerte, CodeAlerte } from '@zuv/models';
import { type Day, earlier, later } from '@zuv/utils/days';
import { alert } from '../alerts';
import { held, june, since, today as available } from '../holdings';
import { insert } from '../inserts';
import { campaign, relockIn, reminders, switchInto } from '../option-forms';
import { line, type MaturityOptions, type Seed } from '../orders';
import { managed, S101, S102, S201, S711, S712, S713 } from '../plans';
import { person, type Person } from './person';

/**
 * "EN_COURS" has to be given, because a seed without a status counts as booked. `as const` keeps
 * it a literal, which the type of `statut` asks for.
 */
const toAnswer = (today: Day, id: string) =>
  ({ id, daysAgo: 2, statut: 'EN_COURS', deadline: later(today, { days: 13 }) }) as const;

/**
 * `amount` is gross, and the odd figures are chosen by their net: 1107.42 less 9.7 % gives
 * 1000.00, and 553.71 gives 500.00.
 */
function bonus(today: Day, id: string, by: string, amount: number, more: Partial<Seed> = {}): Seed {
  // Merged apart from the rest, since a plain spread of `more` would replace the whole campaign.
  // So a seed that gives just `tauxInvestissementMinimumRSP: 25` keeps the campaign's other
  // fields.
  const collective = { ...campaign(today, 1250), ...more.collective };
  // The order decides who wins: `more` may replace the common days and deadline, as OI-7302 does
  // to lie 3 days past its deadline, and the merged `collective` comes last so that the one inside
  // `more` does not undo it.
  return { ...toAnswer(today, id), type: 'SOUS', by, amount, ...more, collective };
}

/**
 * Sells from F02 in S101, so the saver needs that much available there; `matured` with the same
 * amount provides it.
 */
function maturity(today: Day, id: string, amount: number, options: MaturityOptions): Seed {
  return {
    ...toAnswer(today, id),
    type: 'ECHLEG',
    by: 'ECHLEG',
    sells: [line(S101, 'F02', amount)],
    options,
  };
}

/** A saver's forms, with their cards and his other alerts. */
const forms = (operations: (today: Day) => Seed[], ...others: Alerte[]): Partial<Person> => ({
  operations,
  // Runs `operations` a second time instead of sharing its result. The function must therefore
  // give the same forms for the same day, or the reminders would speak of others than the saver
  // has.
  alerts: today => [...reminders(operations(today)), ...others],
});

/**
 * The text is HTML, and goes into the collective operation of a bonus, over the fields that
 * `campaign` sets.
 */
const WORD = {
  motEntreprise:
    '<p>Chère collègue, cher collègue,</p><p>Nos objectifs sont dépassés, et <b>chacun y a sa part</b>. ' +
    'Prenez le temps de lire le guide avant de choisir.</p>',
  encarts: [
    insert('CIB-7001', 'Le guide de l’intéressement', 'guide.pdf', 1),
    insert('CIB-7002', 'L’affiche de la campagne', 'affiche.png', 2),
  ],
};
/**
 * For a maturity, which has no campaign beneath it: this is the whole of its `collective`.
 */
const LETTER = {
  motEntreprise:
    '<p>Votre épargne d’il y a cinq ans devient disponible. <b>Rien ne vous oblige à la retirer.</b></p>',
  encarts: [insert('CIB-7401', 'Cinq ans, et après\u00a0?', 'echeance.pdf')],
};

/**
 * The three differ in `categorie`, and the last one also names its fund in `data`. They are passed
 * to `forms` after the operations and so follow the reminders in the saver's list.
 */
const ALERTS = [
  alert('Placer, c’est moins d’impôt', 'La part que vous placez n’entre pas dans votre revenu imposable.', {
    id: 'AL-7001',
    code: 'PRIME-IMPOT',
    categorie: 'PRIME_TOP',
  }),
  alert('Répondez à temps', 'Après la date limite, votre choix ne peut plus être modifié.', {
    id: 'AL-7002',
    code: 'PRIME-DELAI',
    categorie: 'PRIME_POPIN',
    type: 'INFO',
  }),
  alert(
    'Un fonds de petites entreprises',
    'Leurs actions s’échangent peu\u00a0: la valeur de ce fonds peut varier fortement.',
    {
      id: 'AL-7003',
      code: 'FONDS-PETITES-VALEURS',
      categorie: 'PRIME_FONDS_POPIN',
      data: { idFonds: 'F12' },
    },
  ),
];
/**
 * Takes its code from the enumeration of the models, unlike the alerts above, whose codes are free
 * strings.
 */
const OFAC = alert(
  'Déclaration à compléter',
  'Un paiement peut être retenu tant que votre déclaration «\u00a0US person\u00a0» n’est pas validée.',
  {
    id: 'AL-7201',
    code: CodeAlerte.CommOFAC,
  },
);

/**
 * Still a request, "A_TRAITER": the saver's own record keeps its doubtful address flag beside it.
 */
const NEW_ADDRESS = { voie: '5 rue des Tilleuls', codePostal: '35000', ville: 'RENNES', pays: 'FRANCE' };
/**
 * Another part of the plan that S201 belongs to. It is a constant because the same part is both
 * held, without a start or money, and offered as a target of the maturity.
 */
const PROFILED = managed('S741', S201.plan, 'ES', ['F06', 'F04'], { profile: 'PRUDENT' });
/**
 * The two maturities must add up to the amount held: `matured(1000)` holds 1800 in F02, 1000
 * available and 800 locked for longer.
 */
const matured = (amount: number) =>
  since(66, S101, held('F02', amount + 800, 96, available(amount), june(2, 800)));

/** Choosing for a bonus, and for savings that become available. */
export const BONUS: readonly Person[] = [
  person(
    '10000070',
    'MME',
    'Béatrice',
    'NOUVEL',
    'bonus: the company’s word, alerts, two plans with matching',
    {
      holdings: [
        since(30, S101, ...(['F01', 'F02', 'F07'] as const).map(fund => held(fund, 1000, 40, june(3, 1000)))),
        since(null, S102),
        since(30, S201, held('F05', 1500, 120)),
      ],
      ...forms(today => [bonus(today, 'OI-7001', 'INT', 1107.42, { collective: WORD })], ...ALERTS),
    },
  ),
  person(
    '10000071',
    'M',
    'Gaspard',
    'THIERRY',
    'bonus: a minimum, exclusive plans, no profile; confirms by password',
    {
      employers: [{ company: 'E710', status: 'PRESENT' }],
      signIn: { secondFactor: 'password' },
      holdings: [
        since(30, S711, held('CCB1', 1200, 48, june(3, 1200))),
        since(null, S712),
        since(null, S713),
      ],
      ...forms(today => [
        bonus(today, 'OI-7101', 'RSP', 2214.84, { collective: { tauxInvestissementMinimumRSP: 25 } }),
      ]),
    },
  ),
  person(
    '10000072',
    'MME',
    'Salomé',
    'VIDAL',
    'bonus: paid by cheque, to a doubtful address; subject to OFAC',
    {
      accounts: 'none',
      individu: { estNPAIIndividu: 'Y', estSoumisOfac: true },
      requests: [{ changes: { adresseIndividu: NEW_ADDRESS }, statut: 'A_TRAITER' }],
      ...forms(today => [bonus(today, 'OI-7201', 'INT', 553.71)], OFAC),
    },
  ),
  person('10000073', 'M', 'Ulysse', 'MARCHAND', 'bonus: paid by his company; another one past its deadline', {
    ...forms(today => [
      bonus(today, 'OI-7301', 'INT', 885.94, { paidByCompany: true }),
      bonus(today, 'OI-7302', 'RSP', 640, { daysAgo: 18, deadline: earlier(today, { days: 3 }) }),
    ]),
  }),
  person('10000074', 'MME', 'Noémie', 'CARRÉ', 'maturity: a letter, and every option', {
    holdings: [matured(1000), since(30, S102, held('F03', 400, 6, june(3, 400))), since(null, PROFILED)],
    ...forms(today => [
      {
        ...maturity(today, 'OI-7401', 1000, {
          byDefault: 'MAINT_DISPO',
          collect: true,
          targets: [
            ...relockIn(S101, 'F01', 'F02', 'F07'),
            ...switchInto(S101, 'F01', 'F05', 'F07'),
            ...switchInto(S102, 'F03', 'F04'),
            ...switchInto(S201, 'F05', 'F02'),
            ...switchInto(PROFILED, 'F06', 'F04'),
          ],
        }),
        collective: LETTER,
      },
    ]),
  }),
  person('10000075', 'M', 'Victor', 'HAMEL', 'maturity: it can only be collected', {
    holdings: [matured(600)],
    ...forms(today => [maturity(today, 'OI-7501', 600, { byDefault: 'REMB' })]),
  }),
];
