/** Keeps the first element for each value of a property, in the order of the list. */
export function removeDuplicates<T>(list: readonly T[], property: keyof T): T[] {
  const seen = new Set<unknown>();
  return list.filter(element => !seen.has(element[property]) && seen.add(element[property]));
}
