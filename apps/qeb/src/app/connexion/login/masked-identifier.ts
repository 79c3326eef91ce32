const MASK = '•';

/** Hides all but the character at `readable`, where `shown` has it in clear. */
export function mask(identifier: string, readable = -1, shown = ''): string {
  const clear = shown[readable] === MASK ? '' : (identifier[readable] ?? '');
  return clear
    ? MASK.repeat(readable) + clear + MASK.repeat(identifier.length - readable - 1)
    : MASK.repeat(identifier.length);
}

/**
 * The identifier after an edit. The field showed `before`, perhaps masked, and now shows `after`: what is new in it,
 * in front of the caret, was typed or pasted; the rest is as it was.
 */
export function edit(identifier: string, before: string, after: string, caret: number): string {
  let kept = 0;
  while (kept < after.length - caret && before.at(-1 - kept) === after.at(-1 - kept)) kept++;
  const end = after.length - kept;
  const longest = Math.min(end, identifier.length - kept);
  let start = 0;
  while (start < longest && before[start] === after[start]) start++;
  const added = after.slice(start, end).replaceAll(MASK, '');
  return identifier.slice(0, start) + added + identifier.slice(identifier.length - kept);
}
