import type { Operation } from '@zuv/models';
import { getArrondis, splitAmount, sumAmounts } from '@zuv/utils';
import type { BulletinOptionsAnswer } from '../core/operation/operation.model';
import type { FondTransfert, TransfertForm } from '../core/transfert-perco/cet.model';
import type { SwitchValue } from '../core/constants/montant-pourcent';

type Offer = Pick<Operation, 'cetNbJoursTransferables' | 'cetMontantGlobalValorise'>;
type Answer = Pick<BulletinOptionsAnswer, 'valType' | 'instructions' | 'nombreJours' | 'nombreJoursAbd'>;

/** What one plan gets, as it was entered. */
export interface PartTransfert {
  jours: number;
  switchValue: SwitchValue;
  fonds: readonly FondTransfert[];
}

const MOST_INTO_ONE_PLAN = 10;

/** A list of inserts counts even when it is empty. */
export function hasLetter(form: Operation | undefined): boolean {
  const { motEntreprise, encarts } = form?.operationCollective ?? {};
  return !!motEntreprise || !!encarts;
}

export function capOf({ cetNbJoursTransferables }: Offer, plans: number): number {
  return Math.min(cetNbJoursTransferables ?? 0, plans === 1 ? MOST_INTO_ONE_PLAN : Infinity);
}

export const totalDays = ({ days, abdDays }: Pick<TransfertForm, 'days' | 'abdDays'>) =>
  sumAmounts([days, abdDays]);

/** In euros; undefined while the company has not valued the days. */
export function valueOfDays(
  { cetMontantGlobalValorise: value, cetNbJoursTransferables: offered }: Offer,
  days: number,
): number | undefined {
  return value && offered ? getArrondis((value * days) / offered, 2) : undefined;
}

export const pathOfPlan = (code: string) => `repartition/${encodeURIComponent(code)}`;

/** The first one while none is current; null after the last. */
export function nextStep(steps: readonly string[], current: string | undefined): string | null {
  return steps[steps.findIndex(code => code === current) + 1] ?? null;
}

/**
 * The plans in the one unit that the back end takes: euros when all were entered so, else percent of the whole
 * transfer. Each plan then weighs as much as its days, and the first line takes what the roundings leave of 100.
 */
export function inOneUnit<Part extends PartTransfert>(parts: readonly Part[]): Part[] {
  if (isInEuros(parts)) return [...parts];
  const weights = parts.flatMap(({ jours, fonds }) => {
    const whole = sumAmounts(fonds.map(({ valeur }) => valeur));
    return fonds.map(({ valeur }) => (jours * valeur) / whole);
  });
  const percents = splitAmount(100, weights, { oddCent: 'first' });
  return parts.map(part => ({
    ...part,
    switchValue: 'pourcentage',
    fonds: part.fonds.map(fond => ({ ...fond, valeur: percents.shift() ?? 0 })),
  }));
}

const isInEuros = (parts: readonly PartTransfert[]) =>
  parts.every(({ switchValue }) => switchValue === 'euros');

/** Matched days go the same way: each line is sent again for them, with the same value. */
export function answerOf(
  { days, abdDays }: Pick<TransfertForm, 'days' | 'abdDays'>,
  parts: readonly PartTransfert[],
): Answer {
  const lines = inOneUnit(parts)
    .flatMap(({ fonds }) => fonds)
    .map(({ idDispositif, idFonds, valeur }) => ({ idDispositif, idFonds, valeur }));
  return {
    valType: isInEuros(parts) ? 'montant' : 'pourcentage',
    instructions: [...lines, ...(abdDays ? lines.map(line => ({ ...line, origineAvoirs: 'ABD' })) : [])],
    nombreJours: days,
    nombreJoursAbd: abdDays,
  };
}
