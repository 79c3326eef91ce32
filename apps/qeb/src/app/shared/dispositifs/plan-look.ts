import { isEpargneRetraite, isHorsEpargneSalariale } from '../../core/utils/plan-family';

export interface PlanLook {
  /** Class that sets the colours of the family. */
  theme: string;
  icon: string;
}

const RETIREMENT: PlanLook = { theme: 'c-per', icon: 'plan_retirement' };

const CONTRACT: PlanLook = { theme: 'c-contract', icon: 'plan_contract' };

const LOOKS: Readonly<Record<string, PlanLook>> = {
  ES: { theme: 'c-peg', icon: 'plan_savings' },
  PER: CONTRACT,
  RC: CONTRACT,
  HES: { theme: 'c-hes', icon: 'plan_other' },
};

/** How a plan is marked everywhere, by the family that it belongs to. */
export function planLook(codeRegroupement: string): PlanLook {
  return LOOKS[codeRegroupement] ?? RETIREMENT;
}

/** The family of a plan whose record gives only its type. */
export function familyOfType(typeDispositif: string | undefined): string {
  if (typeDispositif === 'PER') return 'PER';
  if (typeDispositif?.startsWith('ART')) return 'RC';
  if (isEpargneRetraite(typeDispositif)) return 'ER';
  return isHorsEpargneSalariale(typeDispositif) ? 'HES' : 'ES';
}
