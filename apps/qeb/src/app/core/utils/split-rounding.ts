import { getArrondis, getNumberPrecision } from '@zuv/utils';

/** The units that an amount stands for, out of units worth `total`; never more than there are. */
export function calculPartsWithPrecision(amount: number, units: number, total: number): number {
  return Math.min(getArrondis((amount * units) / total, getNumberPrecision(units) || 4), units);
}

interface Parts {
  nbParts: number;
}

/** Makes the units of the target funds add up to those of the recap. Takes the last fund off the list it is given. */
export function getFondsAjusteParts<T extends Parts>(
  fonds: T[],
  fondsRecap: readonly Parts[],
  fondsSource: readonly { precisionParts: number }[],
): T[] {
  return adjustLast(fonds, fondsRecap[0]?.nbParts, fondsSource[0]?.precisionParts);
}

/** Makes the units of the maturities add up to those of the fund. Takes the last maturity off the list it is given. */
export function getEcheancesPrecisions<T extends Parts>(
  echeances: T[],
  nbParts: number,
  fondSource: { precisionParts: number },
): T[] {
  return adjustLast(echeances, nbParts, fondSource.precisionParts);
}

/** The whole rounding difference goes to the last element. */
function adjustLast<T extends Parts>(list: T[], total = 0, precision = 4): T[] {
  const last = list.pop();
  if (!last) return [];
  const others = getArrondis(
    list.reduce((sum, { nbParts }) => sum + nbParts, 0),
    precision,
  );
  return [...list, { ...last, nbParts: getArrondis(getArrondis(total, precision) - others, precision) }];
}

/** Makes the amounts add up to the total: the last instruction of the list that it is given changes. */
export function getValPrecisions<T extends { valeur: number }>(instructions: T[], total: number): T[] {
  const sum = instructions.reduce((amount, { valeur }) => amount + valeur, 0);
  const last = instructions.at(-1);
  if (last && sum !== total) last.valeur = getArrondis(last.valeur + total - sum, 2);
  return instructions;
}
