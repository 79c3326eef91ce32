/** Euros are kept as JSON numbers; every sum and share is brought back to the cent. */
export function cents(amount: number): number {
  return rounded(amount, 2);
}

export function rounded(value: number, decimals: number): number {
  const factor = 10 ** decimals;
  // Without the sign, halves of losses would round the other way.
  return (Math.sign(value) * Math.round(Math.abs(value) * factor * (1 + Number.EPSILON))) / factor || 0;
}

export function total(amounts: readonly number[]): number {
  return cents(amounts.reduce((sum, amount) => sum + amount, 0));
}

/** Cuts an amount in proportion to `weights`; the pieces add up to it to the cent. */
export function cut(amount: number, weights: readonly number[]): number[] {
  const whole = weights.reduce((sum, weight) => sum + weight, 0);
  let weighed = 0;
  let given = 0;
  return weights.map(weight => {
    weighed += weight;
    const reached = whole ? cents((amount * weighed) / whole) : 0;
    const piece = cents(reached - given);
    given = reached;
    return piece;
  });
}

/** "1 742,60 €", with the no-break spaces of French typography. */
export function inEuros(amount: number): string {
  return `${new Intl.NumberFormat('fr-FR', { minimumFractionDigits: 2 })
    .format(amount)
    .replaceAll('\u202f', '\u00a0')}\u00a0€`;
}
