/** What each loaded area may still ask for: the build adds the names to the area's own script (tools/finish-page.mjs). */
declare global {
  var lateFiles: Record<string, string[]> | undefined;
}

/** What the browser keeps already. */
const kept = new Set<string>();

/** The saver has asked for less data: nothing comes that she may never need. */
export const savesData = (): boolean =>
  (navigator as { connection?: { saveData: boolean } }).connection?.saveData === true;

/**
 * Has the browser keep what an area may still ask for. A connection that is cut, or a new version in the place of this
 * one, then takes nothing away. What fails is fetched the next time.
 */
export function fetchAhead(area: string): void {
  if (savesData()) return;
  // An area whose script has another name than its address gets what all that are loaded may ask for.
  const files = globalThis.lateFiles?.[area] ?? Object.values(globalThis.lateFiles ?? {}).flat();
  for (const file of files) {
    if (kept.has(file)) continue;
    kept.add(file);
    fetch(file, { priority: 'low' })
      .then(answer => (answer.ok ? answer.arrayBuffer() : Promise.reject(new Error(file))))
      .catch(() => kept.delete(file));
  }
}
