/** A plan in the form that chooses what a switch sells: the chosen fund's code, and a group for each fund. */
type SourcePlan = { fond?: string | null } & Record<string, unknown>;

/** By sub-plan. */
export type SourceForm = Readonly<Record<string, SourcePlan>>;

/** The sub-plan that holds the choice. */
export function getDispoSource(form: SourceForm): string | undefined {
  return Object.keys(form).find(idDispositif => form[idDispositif]?.fond);
}

/** The chosen fund's code, or "pilote-" and its identifier for a managed part. */
export function getFondSource(form: SourceForm): string | undefined {
  return form[getDispoSource(form) ?? '']?.fond ?? undefined;
}

/** The amount typed for the chosen source fund, if any. */
export function getSourceAmount(form: SourceForm): number | undefined {
  return Object.values(form)
    .map(plan => plan[plan.fond ?? ''] as { montant?: number | string | null } | undefined)
    .map(chosen => Number(chosen?.montant ?? 0))
    .find(amount => amount !== 0);
}
