/** A name for a field that browsers must neither remember nor fill: it is new each time. */
export function randomName(prefix: string): string {
  // pages that are served without https have no `randomUUID`
  const random = crypto.randomUUID?.() ?? crypto.getRandomValues(new Uint32Array(4)).join('-');
  return `${prefix}-${random}`;
}
