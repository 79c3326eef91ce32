/** What the open areas may still ask for: the build adds each area's scripts to its own (tools/finish-page.mjs). */
declare global {
  var lateFiles: Set<string> | undefined;
}

/**
 * Has the browser keep what the open areas may still ask for. A connection that is cut, or a new version in the place
 * of this one, then takes nothing away. What fails is fetched the next time.
 */
export function fetchAhead(): void {
  const { connection } = navigator as { connection?: { saveData: boolean } };
  if (connection?.saveData) return;
  for (const file of globalThis.lateFiles ?? []) {
    globalThis.lateFiles!.delete(file);
    fetch(file, { priority: 'low' })
      .then(answer => (answer.ok ? answer.arrayBuffer() : Promise.reject(new Error(file))))
      .catch(() => globalThis.lateFiles!.add(file));
  }
}
