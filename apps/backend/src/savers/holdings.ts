import type { FundId } from './funds';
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
  savingsPlan,
  type Plan,
  type SubPlan,
} from './plans';

/** Part of a holding that is released on 1 June of a year, counted from this one, or today. */
export interface Release {
  on: number | 'today';
  amount: number;
}

/** What is held of one fund; without releases all of it waits for retirement. */
export interface Holding {
  fund: FundId;
  amount: number;
  gain: number;
  releases: readonly Release[];
}

export interface Position {
  part: SubPlan;
  /** Age in months; null for a part without any history. */
  age: number | null;
  holdings: readonly Holding[];
  /** Share of the amount under managed allocation. */
  allocated?: number;
}

const held = (fund: FundId, amount: number, gain = 0, ...releases: Release[]): Holding => ({
  fund,
  amount,
  gain,
  releases,
});
const june = (on: number, amount: number): Release => ({ on, amount });
const today = (amount: number): Release => ({ on: 'today', amount });

const since = (months: Position['age'], part: SubPlan, ...holdings: Holding[]): Position => ({
  part,
  age: months,
  holdings,
});
const sixYears = (part: SubPlan, ...holdings: Holding[]) => since(72, part, ...holdings);

const CONTRACT = retirementContract('48213007', { id: 'C-3001', member: 'A-3001' });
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
  sixYears(free('S302', CONTRACT, 'VVDF', ['F14', 'F13']), held('F14', 1200, 92.1), held('F13', 800, -12.4)),
  sixYears(S501, held('F10', 2068.66, -212.35, june(2, 2068.66)), held('F15', 500, 0, june(-1, 500))),
  sixYears(S601),
];

function ownPlan(code: string, funds: readonly FundId[] = ['F04'], more: Partial<Plan> = {}): SubPlan {
  return free(`S-${code}`, savingsPlan(code, `Plan ${code}`, more), 'ES', funds);
}

/** Plans too young for some of the chart's periods, and one without any history. */
const CLARA: readonly Position[] = [
  since(2, ownPlan('H02'), held('F04', 1000)),
  since(4, ownPlan('H04'), held('F04', 2000)),
  since(9, ownPlan('H09'), held('F04', 4000)),
  since(14, ownPlan('H14', ['F04', 'F07', 'F11']), held('F04', 1000), held('F07', 1000), held('F11', 1000)),
  since(null, ownPlan('H00'), held('F04', 5000)),
];

const INSURED_PERCO: Partial<Plan> = { family: 'ER', type: 'PERCO', legalType: 'PERCOL', insured: true };

/** Nothing held: one card invites to act, one shows its zero, one is hidden. */
const DENIS: readonly Position[] = [
  sixYears(ownPlan('Z1')),
  sixYears(ownPlan('Z2', ['F04'], { ...INSURED_PERCO, contractType: 'PERCO', keeper: '0-QIRV' })),
  sixYears(ownPlan('Z3', ['F04'], { ...INSURED_PERCO, keeper: '0-R9NH' })),
];

const EVERYDAY: readonly Position[] = [since(30, S101, held('F04', 2500, 57.4, june(3, 2500)))];

const MONIQUE: readonly Position[] = [
  ...EVERYDAY,
  sixYears(
    integral('S313', retirementContract('48213013', { id: 'C-3013', member: 'A-3013' }), 'CO', ['F09']),
    held('F09', 8600),
  ),
];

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

/** What a saver holds when a run starts. */
export function holdingsOf(login: string): readonly Position[] {
  return BY_LOGIN[login] ?? EVERYDAY;
}

const BY_LOGIN: Record<string, readonly Position[]> = {
  '10000001': CAMILLE,
  '10000011': CLARA,
  '10000012': DENIS,
  '10000013': MONIQUE,
  '10000014': RACHID,
  '10000015': [],
};
