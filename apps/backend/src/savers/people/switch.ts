/*
 * Assembles five savers for fund switches: two with detailed holdings and a switch already
 * entered, two stopped or limited by their own details, and one whose blockage is marked `unseen`.
 * Holdings, blockages, closed parts and pending orders meet on sub-plan and fund identifiers, so
 * the plans are constants that these entries share. Each constant is built from those above it,
 * which fixes their order.
 */
import { alert } from '../alerts';
import { held, june, ownPlan, type Position, since, sixYears } from '../holdings';
import { line } from '../orders';
import { free, type Plan, retirementContract, S101 } from '../plans';
import { person, type Person } from './person';

/**
 * Kept as a constant because the positions, the two blockages and the pending switch must all
 * point to this same part. Its seven funds are exactly those held below.
 */
const HER_PLAN = ownPlan('AVENIR', ['F01', 'F07', 'F05', 'F13', 'F12', 'F14', 'F50'], {
  label: 'Épargne avenir',
});
/**
 * In each position the amount is written twice, once as the total and once in `june`, because a
 * single lot covers the whole holding; change both together. F07 is the only one with a negative
 * offset, and it is also the fund that the pending switch sells.
 */
const ELISE: readonly Position[] = [
  sixYears(
    HER_PLAN,
    held('F01', 1494.89, 210.4, june(2, 1494.89)),
    held('F07', 902.4, 31.2, june(-1, 902.4)),
    held('F05', 874.6, 64.1, june(2, 874.6)),
    held('F13', 289.4, 2.1, june(2, 289.4)),
    held('F12', 735.2, 88.3, june(2, 735.2)),
    held('F14', 963, 54.7, june(2, 963)),
    held('F50', 500, 8.5, june(2, 500)),
  ),
];

/**
 * Returns a plan and not a sub-plan, so that several compartments can belong to one contract. The
 * short identifier is passed separately and isn't checked against the end of the code.
 */
const contract = (code: string, id: string, label: string): Plan => ({
  ...retirementContract(code, { id: `C-${id}`, member: `A-${id}` }),
  company: 'E100',
  label,
});
/**
 * Shared by S431, S432 and S433, which makes them three pockets of one contract: deductible,
 * non-deductible and compulsory. S434 gets a contract of its own.
 */
const FIRST_CONTRACT = contract('48213043', '3043', 'Retraite des cadres');
/**
 * Named apart from the other compartments because the saver's pending switch sells and buys inside
 * it.
 */
const BUSY = free('S432', FIRST_CONTRACT, 'VVNDF', ['F09', 'F14']);
/**
 * The identifiers S433 and S434 are repeated as keys of `closedParts`, so renaming one here
 * without the other would lose the closure. S431 and S432 have no entry there.
 */
const BASTIEN: readonly Position[] = [
  sixYears(free('S431', FIRST_CONTRACT, 'VVDF', ['F09', 'F14']), held('F09', 3000), held('F14', 2000, 160)),
  sixYears(BUSY, held('F09', 1500), held('F14', 500, 40)),
  sixYears(free('S433', FIRST_CONTRACT, 'CO', ['F09']), held('F09', 4200)),
  sixYears(free('S434', contract('48213143', '3143', 'Retraite ancienne'), 'CO', ['F09']), held('F09', 1800)),
];

/**
 * Fixes the category and type, and links the notice to its fund through `data.idFonds`. The five
 * parameters are all strings, so the compiler won't notice two that are swapped.
 */
const fundAlert = (id: string, code: string, idFonds: string, title: string, text: string) =>
  alert(title, text, { id, code, categorie: 'ARBITRAGE_FONDS_POPIN', type: 'INFO', data: { idFonds } });

/**
 * The first two notices concern F12 and F14, which this saver holds; the other four belong to no
 * fund and differ by category, which is why they call `alert` directly. Non-breaking spaces keep
 * the percent signs and the colon on the line of the word before.
 */
const alertsOfElise = () => [
  fundAlert(
    'AL-4001',
    'FONDS-PETITES-VALEURS',
    'F12',
    'Un fonds de petites entreprises',
    'Leurs actions s’échangent peu\u00a0: la valeur de ce fonds peut varier fortement.',
  ),
  fundAlert(
    'AL-4002',
    'FONDS-FRAIS',
    'F14',
    'Les frais de ce fonds changent',
    'Ses frais de gestion passent de 0,80\u00a0% à 0,95\u00a0% par an.',
  ),
  alert('Délais allongés', 'Les changements demandés un jour férié partent le jour ouvré suivant.', {
    id: 'AL-4003',
    code: 'ARB-DELAIS',
    categorie: 'ARBITRAGE_ACCUEIL_ALERTE',
    type: 'INFO',
  }),
  alert(
    'Un fonds de plus dans votre plan',
    'Norlune Patrimoine est ouvert. Sa valeur est calculée chaque semaine.',
    {
      id: 'AL-4004',
      code: 'ARB-NOUVEAU-FONDS',
      categorie: 'ARBITRAGE_ACCUEIL_SLIDER_TOP',
    },
  ),
  alert(
    'Avant de changer',
    'Choisissez vos fonds selon la date à laquelle vous aurez besoin de votre épargne.',
    {
      id: 'AL-4005',
      code: 'ARB-AVANT-DE-CHANGER',
      categorie: 'ARBITRAGE_ACCUEIL_POPIN',
    },
  ),
  alert('Suivez vos fonds', 'Depuis la fiche d’un fonds, demandez une alerte sur sa valeur.', {
    id: 'AL-4006',
    code: 'ARB-SUIVI',
    categorie: 'ARBITRAGE_RECAP_SLIDER_BOTTOM',
  }),
];

/** Switching funds, in a plan and in a retirement contract. */
export const SWITCH: readonly Person[] = [
  person('10000040', 'MME', 'Élise', 'CHAUVEL', 'switch: thresholds, blockages, notices of funds', {
    holdings: ELISE,
    alerts: alertsOfElise,
    blockages: [
      { part: HER_PLAN.id, fund: 'F07', units: 5, reason: 'Nantissement', days: 120 },
      { part: HER_PLAN.id, fund: 'F05', units: 10, reason: 'Saisie' },
    ],
    // Sells 112.8 of the 902.4 held in F07, an eighth, and buys F01 for the same sum. The two
    // sides of a switch have to balance. It touches a fund that also has 5 units blocked.
    operations: () => [
      {
        daysAgo: 1,
        type: 'ARB',
        by: 'LIBRE',
        statut: 'FIN_SAISIE',
        sells: [line(HER_PLAN, 'F07', 112.8)],
        buys: [line(HER_PLAN, 'F01', 112.8)],
      },
    ],
  }),
  person('10000041', 'M', 'Octave', 'PERRAULT', 'switch: stopped by an opposition', {
    individu: { oppositionIndividu: 'Saisie', oppositionArbitrageAutorise: false },
  }),
  person('10000042', 'MME', 'Maud', 'LESAGE', 'switch: lives in the United States', {
    individu: {
      adressePrincipaleDto: {
        voie: '41 Alder Lane',
        lieuDit: null,
        codePostal: '97205',
        ville: 'PORTLAND',
        pays: 'ETATS-UNIS',
        paysIso3: 'USA',
      },
    },
  }),
  person('10000043', 'M', 'Bastien', 'RIVOAL', 'switch: two contracts, compartments open and closed', {
    holdings: BASTIEN,
    closedParts: { S433: 'T', S434: 'N' },
    // With `byShares`, each line carries a percentage beside its amount, and the two must agree:
    // 250 is 50 percent of the 500 held in F14, and the whole 250 goes to F09, hence 100.
    operations: () => [
      {
        daysAgo: 1,
        type: 'ARB',
        by: 'LIBRE',
        statut: 'FIN_SAISIE',
        byShares: true,
        sells: [line(BUSY, 'F14', 250, { share: 50 })],
        buys: [line(BUSY, 'F09', 250, { share: 100 })],
      },
    ],
  }),
  person('10000044', 'MME', 'Apolline', 'GUÉRET', 'switch: reduced when it is sent', {
    holdings: [since(30, S101, held('F07', 902.4, 31.2, june(3, 902.4)))],
    blockages: [{ part: S101.id, fund: 'F07', units: 2, reason: 'Saisie', unseen: true }],
  }),
];
