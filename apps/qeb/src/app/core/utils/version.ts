/** Compares number by number, as far as both versions go: 2.10 is after 2.9, and 1.2 equals 1.2.5. */
export function compareVersion(first: string, second: string): -1 | 0 | 1 {
  const others = second.split('.').map(Number);
  for (const [position, piece] of first.split('.').map(Number).entries()) {
    const other = others[position] ?? NaN;
    if (piece < other) return -1;
    if (piece > other) return 1;
  }
  return 0;
}

/** The first version is older than the second. */
export function appToUpdate(installed: string, required: string): boolean {
  return compareVersion(installed, required) === -1;
}
