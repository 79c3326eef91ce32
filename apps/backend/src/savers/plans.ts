import type { TypeDispositif } from '@zuv/models';
import type { FundId } from './funds';
import type { Profile } from './glide-paths';

/** A plan that a company offers; its sub-plans make one card. */
export interface Plan {
  code: string;
  label: string;
  family: 'PER' | 'ES' | 'ER' | 'RC' | 'HES';
  type: TypeDispositif;
  legalType: string;
  company: CompanyId;
  /** Order among the cards of its family. */
  order: number;
  /** Contract type of a plan that an insurer keeps. */
  contractType?: string;
  insured?: boolean;
  /** Identifier of the account keeper, when it is not the edition's. */
  keeper?: string;
  contract?: { id: string; member: string };
  art83?: boolean;
  /** The choices for its annuity, where they aren't the standard ones. */
  annuityForm?: 'KWEL' | 'VOTH';
  /** An insurance contract that is not one of article 83. */
  insurance?: boolean;
  pact?: boolean;
  lockYears?: number;
  matched?: boolean;
  /** The least that one fund of it takes. */
  minimum?: number;
  /** What its insurer asks of a payment. */
  terms?: Partial<ContractTerms>;
  managedAllocation?: boolean;
}

export interface ContractTerms {
  /** In percent of a payment. */
  feeRate: number;
  /** The contract's allocation, in percent. */
  supports: readonly (readonly [FundId, number])[];
  /** Status of the mandate that the saver starts with. */
  mandate: 'ACT' | 'ATT' | null;
  debitDays: readonly number[];
  refusesSchedules: boolean;
  refusesPayments?: boolean;
}

export type CompanyId = 'E100' | 'E200' | 'E300' | 'E340' | 'E380' | 'E710';

/** Where the money came from: "CO" compulsory or company contributions, "VVDF" and "VVNDF" voluntary ones. */
export type Pocket = 'ES' | 'CO' | 'VVDF' | 'VVNDF' | 'HES';

export const POCKETS: Record<Pocket, string> = {
  ES: 'Primes et abondement',
  CO: 'Cotisations obligatoires',
  VVDF: 'Versements déductibles',
  VVNDF: 'Versements non déductibles',
  HES: 'Autre épargne',
};

export const COLLEGES = { CADRE: 'Cadres', NON_CADRE: 'Non-cadres' };

export const MANAGEMENTS = {
  LIBRE: 'Gestion libre',
  PILOTE: 'Gestion pilotée',
  INTEGRAL: 'Gestion intégrale',
};

/** One pocket of a plan under one kind of management. */
export interface SubPlan {
  id: string;
  plan: Plan;
  pocket: Pocket;
  mode: keyof typeof MANAGEMENTS;
  /** Managed parts: where they start from, and the years to the horizon unless the profile alone decides. */
  managed?: { profile: Profile; years?: number; /** The saver has yet to choose. */ unset?: boolean };
  college?: keyof typeof COLLEGES;
  /** Its share of its compartment's allocation, in percent; for a free part, that of each fund. */
  share?: number | Partial<Record<FundId, number>>;
  /** What it may hold. */
  funds: readonly FundId[];
  /** Its funds take bonuses; one of them may take all that the saver doesn't choose for. */
  bonus?: { byDefault?: FundId };
  /** It receives compulsory contributions, split like this at the start, in percent. */
  contributions?: { managed?: number } & Partial<Record<FundId, number>>;
}

const PEG: Plan = {
  code: 'PEG',
  label: 'Épargne groupe',
  family: 'ES',
  type: 'PEG',
  legalType: 'PEG',
  company: 'E100',
  order: 1,
  lockYears: 5,
  minimum: 15,
  matched: true,
  managedAllocation: true,
};
const PERCOL: Plan = {
  code: 'PERCOL',
  label: 'Retraite collective',
  family: 'ER',
  type: 'PERCO',
  legalType: 'PERCOL',
  company: 'E100',
  order: 1,
  pact: true,
  minimum: 50,
  matched: true,
};
const PER: Plan = {
  code: '73500412',
  label: 'PER entreprise',
  family: 'PER',
  type: 'PER',
  legalType: 'PERU',
  company: 'E100',
  order: 1,
  insured: true,
  contract: { id: 'C-4001', member: 'A-4001' },
  pact: true,
};
const ACTIO: Plan = {
  code: 'ACTIO',
  label: 'Actionnariat',
  family: 'HES',
  type: 'HES',
  legalType: 'HES',
  company: 'E100',
  order: 1,
  lockYears: 5,
};
const CCB: Plan = { ...ACTIO, code: 'CCB', label: 'Compte courant bloqué', order: 2 };

/** An old company contract at Ostrevane. */
export function retirementContract(code: string, contract?: Plan['contract']): Plan {
  return {
    code,
    label: 'Contrat de retraite',
    family: 'RC',
    type: 'ART 83',
    legalType: 'ART 83',
    company: 'E200',
    order: 1,
    insured: true,
    contract,
    art83: true,
  };
}

/** A plan for employees like the group's, without its matching and its managed allocation. */
export function savingsPlan(code: string, label: string, more: Partial<Plan> = {}): Plan {
  return { ...PEG, code, label, matched: false, managedAllocation: false, ...more };
}

/** What Cardoval offers its employees. */
export const S401 = managed('S401', PER, 'CO', ['F03', 'F06'], { profile: 'DYNAMIQUE', years: 20 });
export const S101: SubPlan = {
  ...free('S101', PEG, 'ES', ['F01', 'F02', 'F05', 'F07', 'F11', 'F12', 'F13', 'F14']),
  bonus: { byDefault: 'F02' },
};
export const S102: SubPlan = {
  ...managed('S102', PEG, 'ES', ['F03', 'F04'], { profile: 'EQUILIBRE', years: 10 }),
  bonus: {},
};
export const S201: SubPlan = { ...free('S201', PERCOL, 'ES', ['F05', 'F02']), bonus: {} };
export const S202 = managed('S202', PERCOL, 'VVDF', ['F06', 'F07', 'F03'], {
  profile: 'EQUILIBRE',
  years: 10,
});
export const S203 = free('S203', PERCOL, 'VVNDF', ['F02', 'F08']);
export const S204: SubPlan = {
  ...managed('S204', PERCOL, 'CO', ['F06', 'F04'], { profile: 'EQUILIBRE' }),
  contributions: { managed: 100 },
};
export const S501 = free('S501', ACTIO, 'HES', ['F10', 'F15']);
export const S601 = free('S601', CCB, 'HES', []);

/** What Verlanne offers: one plan, matched and locked for ten years. */
export const S701 = free(
  'S701',
  savingsPlan('PEE10', 'Épargne long terme', {
    company: 'E340',
    type: 'PEE',
    legalType: 'PEE',
    lockYears: 10,
    matched: true,
  }),
  'ES',
  ['F04', 'F07'],
);

/** What Maurevel offers: its own reserve for profit shares, or a retirement plan whose profile is still to choose. */
const RESERVE = savingsPlan('RSP', 'Réserve de participation', {
  company: 'E710',
  type: 'RSP',
  legalType: 'RSP',
});
const PERCO: Plan = {
  ...PERCOL,
  code: 'PERCO',
  label: 'Plan retraite',
  legalType: 'PERCO',
  company: 'E710',
  matched: false,
};
export const S711: SubPlan = {
  ...free('S711', RESERVE, 'ES', ['CCB1', 'F04']),
  bonus: { byDefault: 'CCB1' },
};
export const S712: SubPlan = { ...free('S712', PERCO, 'ES', ['F02', 'F05']), bonus: {} };
export const S713: SubPlan = {
  ...managed('S713', PERCO, 'ES', ['F06', 'F03'], { profile: 'EQUILIBRE', years: 15, unset: true }),
  bonus: {},
};

export const OFFERS: Record<CompanyId, readonly SubPlan[]> = {
  E100: [S401, S101, S102, S201, S202, S203, S204, S501, S601],
  E200: [],
  E300: [],
  E340: [S701],
  E380: [],
  E710: [S711, S712, S713],
};

/** Voluntary payments; an insurer takes them through a contract alone. */
export const takesPayments = ({ pocket, plan }: SubPlan) =>
  pocket !== 'CO' && (!plan.insured || !!plan.contract);

/** Leave days go into the employee savings of a company's plans; a reserve takes nothing but profit shares. */
export const takesDays = ({ pocket, plan }: SubPlan) => pocket === 'ES' && plan.type !== 'RSP';

export function free(id: string, plan: Plan, pocket: Pocket, funds: readonly FundId[]): SubPlan {
  return { id, plan, pocket, mode: 'LIBRE', funds };
}

export function managed(
  id: string,
  plan: Plan,
  pocket: Pocket,
  funds: readonly FundId[],
  start: NonNullable<SubPlan['managed']>,
): SubPlan {
  return { id, plan, pocket, mode: 'PILOTE', funds, managed: start };
}

/** The whole pocket under one management that the saver doesn't choose. */
export function integral(id: string, plan: Plan, pocket: Pocket, funds: readonly FundId[]): SubPlan {
  return { id, plan, pocket, mode: 'INTEGRAL', funds };
}
