import { frenchDay } from '@zuv/utils';

type DateValue = string | number | Date;

/** Keeps the first element of each day. */
export function removeDuplicatesDates<K extends string, T extends Record<K, DateValue>>(
  list: readonly T[],
  key: K,
): T[] {
  const days = new Set<string>();
  return list.filter(element => {
    const day = frenchDay(element[key]);
    return !days.has(day) && days.add(day);
  });
}

/** The days that count: those that the saver has chosen, else every maturity of the funds. */
export function getListEcheances(
  fonds: readonly { echeances?: readonly { dateEcheance: DateValue }[] | null }[],
  chosen: readonly DateValue[] = [],
): string[] {
  if (chosen.length) return chosen.map(date => frenchDay(date));
  const echeances = fonds.flatMap(fond => fond.echeances ?? []);
  return removeDuplicatesDates(echeances, 'dateEcheance').map(({ dateEcheance }) => frenchDay(dateEcheance));
}

/** The maturities that fall on one of these days. */
export function getEcheancesFiltrees<T extends { dateEcheance: DateValue }>(
  echeances: readonly T[],
  days: readonly string[],
): T[] {
  return echeances.filter(({ dateEcheance }) => days.includes(frenchDay(dateEcheance)));
}
