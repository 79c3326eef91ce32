/** A plan in the form that chooses what a switch sells: the chosen fund's code, and a group for each fund. */
type SourcePlan = { fond?: string | null } & Record<string, unknown>;

/** The amount typed for the chosen source fund, if any. */
export function getSourceAmount(form: Readonly<Record<string, SourcePlan>>): number | undefined {
  return Object.values(form)
    .map(plan => plan[plan.fond ?? ''] as { montant?: number | string | null } | undefined)
    .map(chosen => Number(chosen?.montant ?? 0))
    .find(amount => amount !== 0);
}
