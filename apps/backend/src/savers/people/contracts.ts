/*
 * Builds savers whose retirement contracts split money between managed and free compartments.
 * `contract` makes the plan, `steered` a managed part of it, and `mixed` the usual three positions
 * on top of both. Plans or positions that are needed in more than one place are constants, so that
 * holdings and operations refer to the same objects. The part identifiers follow from the
 * contract's number, and those written by hand keep to the same pattern.
 */
import { held, type Position, since, sixYears } from '../holdings';
import { line } from '../orders';
import { free, managed, type Plan, retirementContract, type SubPlan } from '../plans';
import { person, type Person } from './person';

/** A contract at Cardoval whose money is told apart by origin. */
function contract(saver: number, more: Partial<Plan>): Plan {
  // Saver 45 gets the contract 48213045 with C-3045 and A-3045. `more` comes last and replaces
  // whole keys: a `terms` given there is not merged with another.
  return {
    ...retirementContract(`482130${saver}`, { id: `C-30${saver}`, member: `A-30${saver}` }),
    company: 'E100',
    pact: true,
    ...more,
  };
}

/**
 * The last two characters of the plan's code, then the place: S4703 is the third part of contract
 * 47, and `closedParts` names it so. Places stay below 10 to keep the length.
 */
const idOf = ({ code }: Plan, place: number) => `S${code.slice(-2)}0${place}`;

/**
 * Leaves out the share and the college; callers that need them spread the result and add them.
 */
function steered(plan: Plan, place: number, pocket: SubPlan['pocket']): SubPlan {
  return managed(idOf(plan, place), plan, pocket, ['F06', 'F03'], { profile: 'EQUILIBRE', years: 12 });
}

/** Voluntary payments, 60 % managed and 40 % free, and the company's contributions. */
function mixed(plan: Plan): Position[] {
  // The order counts, since CLOSED[1] below means the free part. Amounts match the shares: 6000
  // managed and 3000 + 1000 free make 10000, hence 60, 30 and 10 %. The 2000 of company
  // contributions stand outside that sum.
  return [
    sixYears({ ...steered(plan, 1, 'VVDF'), share: 60 }, held('F06', 4200, 380), held('F03', 1800, 35)),
    sixYears(
      { ...free(idOf(plan, 2), plan, 'VVDF', ['F14', 'F07']), share: { F14: 30, F07: 10 } },
      held('F14', 3000, 410),
      held('F07', 1000, 62),
    ),
    sixYears({ ...steered(plan, 3, 'CO'), college: 'CADRE' }, held('F06', 1400, 120), held('F03', 600, 9)),
  ];
}

/**
 * Has a fee rate but no `mandate` in its terms. A constant, because the saver's extra compartment
 * S4604 must belong to the same plan as the mixed ones.
 */
const UNSIGNED = contract(46, { terms: { feeRate: 2 } });
const CLOSED = mixed(contract(47, { terms: { refusesPayments: true } }));
/**
 * The two empty "VVDF" compartments of its saver share future payments: 50 managed and 50 for F09
 * make 100.
 */
const ART_82 = contract(48, {
  type: 'ART82',
  legalType: 'ART82',
  art83: false,
  insurance: true,
  terms: { mandate: 'ATT' },
});
/**
 * Replaces family, type and legal type together, so that none of them still describes the
 * contract's starting kind.
 */
const PERU = contract(49, {
  label: 'PER entreprise',
  family: 'PER',
  type: 'PER',
  legalType: 'PERU',
  art83: false,
});

/** Savers of the contracts that mix a managed and a free part, which the edition "jyx" shows on pages of their own. */
export const CONTRACTS: readonly Person[] = [
  person(
    '10000045',
    'MME',
    'Hélène',
    'VAUCLIN',
    'a contract with a managed and a free part, and its mandate',
    {
      holdings: mixed(contract(45, { terms: { feeRate: 2, mandate: 'ACT' } })),
    },
  ),
  person(
    '10000046',
    'M',
    'Basile',
    'KERMADEC',
    'such a contract without mandate, and a compartment of one fund',
    {
      holdings: [
        ...mixed(UNSIGNED),
        sixYears(free('S4604', UNSIGNED, 'VVNDF', ['F09']), held('F09', 500, 21)),
      ],
    },
  ),
  person(
    '10000047',
    'MME',
    'Nadia',
    'ROUVIÈRE',
    'such a contract that takes neither a switch nor a payment',
    {
      holdings: CLOSED,
      closedParts: { S4703: 'N' },
      // Sells half of the 3000 in F14, hence 1500 and a share of 50, and puts all of it into F07,
      // a share of 100. Shares are counted per side. The `!` holds because `mixed` returns three
      // positions.
      operations: () => [
        {
          daysAgo: 1,
          type: 'ARB',
          by: 'LIBRE',
          statut: 'FIN_SAISIE',
          byShares: true,
          sells: [line(CLOSED[1]!.part, 'F14', 1500, { share: 50 })],
          buys: [line(CLOSED[1]!.part, 'F07', 1500, { share: 100 })],
        },
      ],
    },
  ),
  person(
    '10000048',
    'M',
    'Edmond',
    'THIRIET',
    'an "ART82" contract with an empty compartment and a waiting mandate',
    {
      holdings: [
        sixYears(free('S4801', ART_82, 'CO', ['F09', 'F02']), held('F09', 5200, 310), held('F02', 1300, 95)),
        since(null, { ...steered(ART_82, 2, 'VVDF'), share: 50 }),
        since(null, { ...free('S4803', ART_82, 'VVDF', ['F09', 'F02']), share: { F09: 50 } }),
      ],
    },
  ),
  person('10000049', 'MME', 'Louna', 'DESCOMBES', 'a "PERU" with a managed and a free compartment', {
    holdings: [
      sixYears(steered(PERU, 1, 'CO'), held('F06', 2800, 240), held('F03', 1200, 18)),
      sixYears(free('S4902', PERU, 'ES', ['F01', 'F02']), held('F01', 1500, 260), held('F02', 500, 30)),
    ],
  }),
];
