import { CodeAlerte } from '@zuv/models';
import { alert } from '../alerts';
import { held, june, ownPlan, type Position, sixYears } from '../holdings';
import { free, managed, retirementContract, S101, S201, S204, type SubPlan } from '../plans';
import { person, type Person } from './person';

/** All of it in one fund, and all of it open to the managed allocation. */
const diversifiable = (part: SubPlan, amount: number, ...releases: ReturnType<typeof june>[]): Position => ({
  ...sixYears(part, held('F01', amount, amount / 10, ...releases)),
  allocated: amount,
});

const SAVINGS = diversifiable(S101, 10_000, june(3, 10_000));
const RETIREMENT = free('S801', { ...S201.plan, managedAllocation: true }, 'ES', ['F01', 'F02', 'F04']);
const UNPRICED = ownPlan('HORIZON', ['F01', 'F07', 'F11'], {
  label: 'Épargne horizon',
  managedAllocation: true,
});

const AT_SANDRIAL: SubPlan = {
  ...free('S842', { ...S201.plan, code: 'PERSAN', label: 'Retraite Sandrial', company: 'E380' }, 'CO', [
    'F02',
    'F04',
    'F07',
  ]),
  college: 'CADRE',
  contributions: { managed: 40, F02: 35, F04: 25 },
};
const AT_OSTREVANE: SubPlan = {
  ...managed(
    'S843',
    retirementContract('48213084', { id: 'C-3084', member: 'A-3084' }),
    'CO',
    ['F06', 'F03'],
    { profile: 'PRUDENT', years: 15 },
  ),
  contributions: { managed: 100 },
};

const diversify = () =>
  alert('Pourquoi diversifier', 'Plusieurs fonds baissent rarement tous en même temps.', {
    code: 'WEXIL-DIVERSIFIER',
    categorie: 'ROBOT_ACCUEIL_SLIDER_TOP',
  });

const alertsOfNewcomer = () => [
  diversify(),
  alert('Vous gardez la main', 'Rien ne bouge sur votre plan sans votre accord.', {
    code: 'WEXIL-CONSEIL',
    categorie: 'WEXIL_CENTRE',
  }),
  alert('Nous suivons votre répartition', 'Une alerte vous prévient si elle s’éloigne de sa cible.', {
    code: 'WEXIL-SUIVI',
    categorie: 'ROBOT_RECAP_SLIDER_BOTTOM',
  }),
];

const alertsOfBlocked = () => [
  alert('Délais allongés', 'Une demande faite un jour férié part le jour ouvré suivant.', {
    id: 'AL-8301',
    code: 'WEXIL-DELAIS',
    categorie: 'ROBOT_ACCUEIL_ALERTE',
    type: 'INFO',
  }),
  alert('Avant de commencer', 'Comptez cinq minutes pour décrire votre projet et votre profil.', {
    id: 'AL-8302',
    code: 'WEXIL-AVANT',
    categorie: 'ROBOT_ACCUEIL_POPIN',
  }),
];

const drift = () => [
  alert(
    'Votre répartition s’est éloignée de sa cible',
    'Les marchés ont changé le poids de vos fonds. Un rééquilibrage vous est proposé.',
    {
      id: 'AL-8101',
      code: CodeAlerte.DERIVE_SRRI,
      categorie: 'WEXIL_CENTRE',
      type: 'WARNING',
      data: { codeDispositif: 'PEG-LIB' },
    },
  ),
  alert(
    'Votre répartition s’est éloignée de sa cible',
    'Les marchés ont changé le poids de vos fonds dans {{plan}}. Un rééquilibrage vous est proposé. <a href="{{actionUrl}}">Consulter mon projet</a>',
    {
      id: 'AL-8102',
      code: CodeAlerte.DERIVE_SRRI,
      codeMaquetteAlerte: 'WEXIL-DERIVE-ACCUEIL',
      categorie: 'ACCUEIL_ALERTE',
      type: 'WARNING',
      data: { codeDispositif: 'PEG-LIB', plan: S101.plan.label },
      actionUrl: `/#/wexil/consultation?code=${S101.plan.code}`,
    },
  ),
];

/** The investor profile, the managed allocation and future compulsory contributions. */
export const MANAGED_ALLOCATION: readonly Person[] = [
  person(
    '10000080',
    'MME',
    'Ariane',
    'DELMAS',
    'managed allocation: no questionnaire yet, two plans to choose from',
    {
      holdings: [SAVINGS, diversifiable(RETIREMENT, 4000)],
      allocationPrices: { [S101.id]: 12.5, [RETIREMENT.id]: 'EXONERE' },
      individu: { statutPcoMif: null },
      profil: { codeQuestionnaire: null, dateQuestionnaire: null },
      alerts: alertsOfNewcomer,
    },
  ),
  person('10000081', 'M', 'Gaspard', 'NOIROT', 'managed allocation: his funds have drifted', {
    holdings: [SAVINGS],
    subscription: { part: S101.id, profile: 'WEXIL-EQUILIBRE', performance: -0.031 },
    alerts: drift,
  }),
  person(
    '10000082',
    'MME',
    'Irène',
    'SAUVAGE',
    'managed allocation: bolder than her profile, one questionnaire left today',
    {
      holdings: [SAVINGS],
      subscription: { part: S101.id, profile: 'WEXIL-DYNAMIQUE-2', performance: 0.087 },
      individu: { statutPcoMif: 'A_REVALIDER', nbPcoMifDateDuJour: 4 },
      profil: { codeQuestionnaire: 'WEXIL-PRUDENT-2' },
    },
  ),
  person(
    '10000083',
    'M',
    'Lucien',
    'BARRAULT',
    'managed allocation: an opposition, blocked units, a plan without a price',
    {
      holdings: [
        { ...SAVINGS, blocked: { flagAlerteBlocagePartsWexIl: true } },
        diversifiable(UNPRICED, 1500, june(2, 1500)),
      ],
      allocationPrices: { [UNPRICED.id]: 'INDISPONIBLE' },
      individu: { oppositionIndividu: 'Saisie', oppositionArbitrageAutorise: false },
      alerts: alertsOfBlocked,
    },
  ),
  person(
    '10000084',
    'MME',
    'Joyce',
    'HAMELIN',
    'lives in the United States; compulsory contributions at three companies',
    {
      holdings: [
        SAVINGS,
        sixYears(S204, held('F06', 2400, 96)),
        sixYears(AT_SANDRIAL, held('F02', 1800, 74)),
        sixYears(AT_OSTREVANE, held('F03', 900, -6)),
      ],
      employers: [
        { company: 'E100', status: 'PRESENT' },
        { company: 'E380', status: 'PRESENT' },
        { company: 'E200', status: 'SORTI' },
      ],
      individu: {
        adressePrincipaleDto: {
          voie: '18 Birch Street',
          lieuDit: null,
          codePostal: '05401',
          ville: 'BURLINGTON',
          pays: 'ETATS-UNIS',
          paysIso3: 'USA',
        },
      },
      alerts: () => [diversify()],
    },
  ),
];
