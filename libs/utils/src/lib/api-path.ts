type PathValue = string | number;

/** The names that stand behind ":" in a path template. */
type PathNames<Path extends string> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? Name | PathNames<`/${Rest}`>
  : Path extends `${string}:${infer Name}`
    ? Name
    : never;

/** The values that a path template needs: none when it has no place to fill. */
export type PathValues<Path extends string> = [PathNames<Path>] extends [never]
  ? []
  : [values: Record<PathNames<Path>, PathValue>];

/**
 * Fills the ":name" places of a path template, each value encoded as one URI component.
 * An empty value, "." and ".." would reach another resource: they are refused.
 *
 *     apiPath('/api/fonds/:idFond', { idFond: 'F01' }) // "/api/fonds/F01"
 */
export function apiPath<Path extends string>(path: Path, ...[values]: PathValues<Path>): string {
  return path.replace(/:(\w+)/g, (_place, name: string) =>
    pathValue((values as Record<string, PathValue> | undefined)?.[name]),
  );
}

/** One value of a path, encoded. */
export function pathValue(value: PathValue | null | undefined): string {
  const text = String(value ?? '');
  if (text === '' || text === '.' || text === '..') {
    throw new RangeError(`"${text}" can't be part of an address`);
  }
  return encodeURIComponent(text);
}

/** A comma-joined list in a query: the items are encoded one by one, the commas stay. */
export function queryList(items: readonly PathValue[]): string {
  return items.map(item => encodeURIComponent(item)).join(',');
}
