const rank = (id: string | null | undefined) =>
  id && /^\d+$/.test(id) ? Number(id) : Number.MAX_SAFE_INTEGER;

/**
 * Lines as a record would list them, by sub-plan and then by fund: identifiers that are whole numbers come first, the
 * smallest at the head. It decides who takes an odd cent, since that is how the back end reads them.
 */
export function inKeyOrder<T extends { idDispositif: string }>(
  lines: readonly T[],
  fundOf: (line: T) => string | null | undefined,
): T[] {
  return [...lines].sort(
    (a, b) =>
      rank(a.idDispositif) - rank(b.idDispositif) ||
      (a.idDispositif === b.idDispositif ? rank(fundOf(a)) - rank(fundOf(b)) : 0),
  );
}
