import type { Alerte } from '@zuv/models';
import { alert } from '../alerts';
import { EVERYDAY, held, june, type Position, since, sixYears } from '../holdings';
import { line } from '../orders';
import {
  type ContractTerms,
  free,
  managed,
  type Plan,
  retirementContract,
  S101,
  S102,
  S201,
  S202,
  S203,
  S701,
} from '../plans';
import { person, type Person } from './person';

/** An "ART 83" contract at Cardoval, which takes payments on line. */
function contract(
  number: string,
  label: string,
  terms: Partial<ContractTerms> & Pick<ContractTerms, 'supports'>,
): Position {
  const id = number.slice(-4);
  const plan: Plan = {
    ...retirementContract(number, { id: `C-${id}`, member: `A-${id}` }),
    label,
    company: 'E100',
    pact: true,
    terms,
  };
  const funds = terms.supports.map(([fund]) => fund);
  return sixYears(free(`S${id}`, plan, 'VVDF', funds), held(funds[0]!, 4200, 180));
}

const PERCOL: readonly Position[] = [
  sixYears(S201, held('F05', 1800, 210)),
  sixYears(S202, held('F06', 1500, 120), held('F07', 900, 40)),
  sixYears(S203),
];

const INSURED: Plan = {
  ...S201.plan,
  code: '73500432',
  label: 'Retraite assurée',
  order: 2,
  matched: false,
  insured: true,
  contract: { id: 'C-4032', member: 'A-4032' },
  terms: {
    feeRate: 2,
    supports: [
      ['F06', 60],
      ['F01', 25],
      ['F02', 15],
    ],
  },
};

const COLLEGES: Plan = {
  ...S201.plan,
  code: 'PERCO2',
  label: 'Retraite des collèges',
  pact: false,
  matched: false,
};

const notice = (
  code: string,
  categorie: Alerte['categorie'],
  title: string,
  text: string,
  data?: Record<string, string>,
) => alert(title, text, { id: `AL-${code}`, code, categorie, type: 'INFO', data });

const ALERTS = [
  notice(
    'VV-ABONDEMENT-FIN',
    'VERSEMENT_ACCUEIL_POPIN',
    'Pensez à votre abondement',
    'Ce que vous n’utilisez pas cette année ne se reporte pas sur la suivante.',
  ),
  notice(
    'VV-REGULARITE',
    'VERSEMENT_ACCUEIL_SLIDER_TOP',
    'Épargner un peu chaque mois',
    'Un versement programmé s’arrête quand vous le voulez.',
  ),
  notice(
    'VV-DELAI-CHEQUE',
    'VERSEMENT_ACCUEIL_ALERTE',
    'Les chèques prennent plus de temps',
    'Comptez dix jours entre votre envoi et l’achat des parts.',
  ),
  notice(
    'VV-FONDS-RISQUE',
    'VERSEMENT_FONDS_POPIN',
    'Ce fonds varie fortement',
    'Il investit dans de petites entreprises : sa valeur peut beaucoup baisser.',
    { idFonds: 'F12' },
  ),
  notice(
    'VV-SUIVI',
    'VV_SYNTHESE_SLIDER_BOTTOM',
    'Suivez votre versement',
    'Chaque étape apparaît dans votre historique.',
  ),
];

/** Savers who pay in: insurers' contracts, ceilings, two employers, and those who may not. */
export const PAYMENTS: readonly Person[] = [
  person(
    '10000030',
    'M',
    'Gaspard',
    'NIVELLE',
    'one "ART 83" contract with a fee of 3 % and an active mandate',
    {
      holdings: [
        contract('48213030', 'Contrat de retraite', {
          feeRate: 3,
          mandate: 'ACT',
          supports: [
            ['F09', 33.33],
            ['F02', 33.33],
            ['F01', 33.34],
          ],
        }),
      ],
    },
  ),
  person(
    '10000031',
    'MME',
    'Aïcha',
    'DORVAL',
    'two "ART 83" contracts without a usable mandate, and no debit account',
    {
      accounts: 'transfer',
      holdings: [
        ...PERCOL,
        contract('48213031', 'Contrat cadres', {
          feeRate: 1,
          supports: [
            ['F09', 70],
            ['F07', 30],
          ],
        }),
        contract('48213131', 'Contrat dirigeants', {
          mandate: 'ATT',
          refusesSchedules: true,
          supports: [
            ['F05', 50],
            ['F14', 50],
          ],
        }),
      ],
    },
  ),
  person('10000032', 'M', 'Loïc', 'PERRAULT', 'a second retirement plan, which an insurer manages', {
    holdings: [
      ...PERCOL,
      sixYears(
        {
          ...managed('S4321', INSURED, 'VVDF', ['F06', 'F03'], { profile: 'EQUILIBRE', years: 15 }),
          share: 60,
        },
        held('F06', 3000, 150),
      ),
      sixYears(
        { ...free('S4322', INSURED, 'VVDF', ['F01', 'F02']), share: { F01: 25, F02: 15 } },
        held('F01', 1250, 90),
        held('F02', 750, 30),
      ),
    ],
  }),
  person(
    '10000033',
    'MME',
    'Maëlle',
    'CORBIN',
    'a schedule, an unsigned mandate, 1 500 € left to pay in, payment alerts',
    {
      accounts: 'unsigned',
      holdings: [
        ...EVERYDAY,
        since(null, { ...S102, managed: { profile: 'EQUILIBRE', years: 10, unset: true } }),
      ],
      scheduledPayments: [{ frequency: 'Mensuelle', lines: [line(S101, 'F01', 50)] }],
      mayPayIn: 1500,
      alerts: () => ALERTS,
    },
  ),
  person(
    '10000034',
    'M',
    'Victor',
    'ANSELME',
    'two employers who match, and a retirement plan in two colleges',
    {
      employers: [
        { company: 'E100', status: 'PRESENT' },
        { company: 'E340', status: 'PRESENT' },
      ],
      holdings: [
        sixYears(S101, held('F01', 3200, 410, june(2, 3200))),
        since(null, S701),
        sixYears(
          { ...free('S3401', COLLEGES, 'ES', ['F05', 'F07']), college: 'CADRE' },
          held('F05', 900, 60),
        ),
        sixYears({ ...free('S3402', COLLEGES, 'ES', ['F04']), college: 'NON_CADRE' }, held('F04', 400, 8)),
      ],
    },
  ),
  person('10000035', 'M', 'Serge', 'VALLOIS', 'may not pay in: an opposition', {
    individu: { oppositionIndividu: 'Saisie', oppositionVVAutorise: false },
  }),
  person('10000036', 'MME', 'Joan', 'MERCIER', 'may not pay in: lives in the United States', {
    individu: {
      adressePrincipaleDto: {
        voie: '210 Alder Street',
        lieuDit: null,
        codePostal: null,
        ville: 'PORTLAND',
        pays: 'ETATS-UNIS',
        paysIso3: 'USA',
        codeUn: 'US',
      },
    },
  }),
  person('10000037', 'M', 'Théo', 'BRUNEAU', 'may pay in from next month on', {
    employers: [{ company: 'E100', status: 'PRESENT', monthsToAccess: 1 }],
  }),
  person('10000038', 'MME', 'Irène', 'CASTAN', 'may not pay in: an expatriate', {
    employers: [{ company: 'E100', status: 'PRESENT', expatriate: true }],
  }),
];
