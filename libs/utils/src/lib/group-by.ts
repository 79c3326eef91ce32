/** The elements of a list by the value of one property, in their order. Whole-number keys come first, ascending. */
export function groupBy<T>(list: readonly T[], property: keyof T): Record<string, T[]> {
  const groups = new Map<string, T[]>();
  for (const element of list) {
    const key = String(element[property]);
    const group = groups.get(key);
    if (group) group.push(element);
    else groups.set(key, [element]);
  }
  return Object.fromEntries(groups);
}
