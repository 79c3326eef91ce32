/**
 * A journey's entries with a new answer. `order` names them as the steps ask for them: an answer that differs from
 * the one held drops those that come after it, and one given again keeps them.
 *
 *     ctx.setState(withAnswer(ctx.getState(), ['plan', 'montant', 'mode'], { montant }));
 */
export function withAnswer<Entries extends object>(
  entries: Entries,
  order: readonly (keyof Entries)[],
  answer: Partial<Entries>,
): Entries {
  const changed = order.findIndex(
    key => key in answer && JSON.stringify(answer[key]) !== JSON.stringify(entries[key]),
  );
  const kept = { ...entries };
  if (changed >= 0) order.slice(changed + 1).forEach(key => delete kept[key]);
  return { ...kept, ...answer };
}
