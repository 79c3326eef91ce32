import type { CheckLcbft, MandatContrat } from '@zuv/models';
import { earlier } from '@zuv/utils/days';
import { ofSaver, type OfSaver } from '../../run/memory';
import { iban } from '../../savers/iban';
import { cents, cut } from '../../savers/money';
import type { ContractTerms, Plan, SubPlan } from '../../savers/plans';

/** What the keeper takes for a payment that is deducted from the income. */
const HANDLING = { nomProduit: 'OI-VVDF-TRAITEMENT', montantTTC: 1.5 };
const PROOFS_FROM = 8000;
const BLOCKED_FROM = 40_000;

/** Unless the contract says otherwise: no fee, no mandate, the funds of that sub-plan in equal parts. */
export function termsOf({ plan, funds }: SubPlan): ContractTerms {
  const shares = cut(
    100,
    funds.map(() => 1),
  );
  return {
    feeRate: 0,
    supports: funds.map((fund, index) => [fund, shares[index]!]),
    mandate: null,
    debitDays: [5, 15, 25],
    refusesSchedules: false,
    ...plan.terms,
  };
}

/** The fee of a payment into one plan. */
export function feeOf(part: SubPlan, amount: number): { nomProduit: string; montantTTC: number } | undefined {
  if (part.plan.insured)
    return { nomProduit: 'FRAIS_VERSEMENT', montantTTC: cents((amount * termsOf(part).feeRate) / 100) };
  return part.pocket === 'VVDF' ? HANDLING : undefined;
}

/** The insurer's check against money laundering. */
export function insurersCheck(amount: number): CheckLcbft {
  return { lcbft: amount >= PROOFS_FROM, blocageVv: amount >= BLOCKED_FROM };
}

interface Account {
  iban: string;
  bic: string;
}

/** By contract: the mandates given in this run, and the accounts that are signed for and wait for their payment. */
export const mandates = ofSaver(() => ({
  given: new Map<string, MandatContrat>(),
  signed: new Map<string, Account>(),
}));

export function mandateOf(of: OfSaver, plan: Plan): MandatContrat {
  const status = plan.terms?.mandate;
  const given = mandates(of).given.get(plan.code);
  if (given || !status) return given ?? { iban: '', bic: '', codeStatutMandat: '' };
  const account = { iban: iban(Number(plan.code.slice(-4)) * 10 + 7), bic: 'XIQBFRPPXXX' };
  return contractMandate(plan, account, status, earlier(of.run.today, { days: 400 }));
}

export function contractMandate(
  plan: Plan,
  account: Account,
  status: 'ACT' | 'ATT',
  dateSignature: string,
): MandatContrat {
  return {
    ...account,
    codeStatutMandat: status,
    libelleStatutMandat: status === 'ACT' ? 'Actif' : 'En attente',
    rum: `RUM-${plan.code}`,
    dateSignature,
    infoCreancier: { ics: 'FR00ZZZ000002' },
  };
}
