/** One amount cut in two: what stays saved, and what the saver takes. */
export interface TwoUses {
  current: number;
  collected: number;
  currentPercent: number;
  collectedPercent: number;
}

/** To two decimals on the binary value, so 1.005 gives 1.00: option forms round so, unlike `getArrondis`. */
export const r2 = (value: number): number => Number(value.toFixed(2));

/** The four figures that follow from an entry in one of them. Too much is capped. */
export function calculFormVal(key: keyof TwoUses, value: number, montantMax: number): TwoUses {
  const [own, other] = key.endsWith('Percent') ? byPercent(value, montantMax) : byAmount(value, montantMax);
  const [current, collected] = key.startsWith('current') ? [own, other] : [other, own];
  return {
    current: current.amount,
    collected: collected.amount,
    currentPercent: current.percent,
    collectedPercent: collected.percent,
  };
}

type Use = { amount: number; percent: number };

function byAmount(typed: number, montantMax: number): [Use, Use] {
  const amount = Math.min(typed, montantMax);
  const rest = r2(montantMax - amount);
  const restPercent = montantMax ? r2((rest / montantMax) * 100) : 0;
  return [
    { amount, percent: r2(100 - restPercent) },
    { amount: rest, percent: restPercent },
  ];
}

function byPercent(typed: number, montantMax: number): [Use, Use] {
  const percent = Math.min(typed, 100);
  const amount = r2((montantMax * percent) / 100);
  return [
    { amount, percent },
    { amount: r2(montantMax - amount), percent: 100 - percent },
  ];
}
