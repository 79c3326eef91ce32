import { watchTraffic } from '../traffic.mjs';

/** How the page's own message begins. */
const MEASURED = 'measured ';

/** Opens an address, and measures until the page has come to rest. It is there once `ready` is. */
export async function open(page, path, ready) {
  const traffic = await watchTraffic(page);
  // What comes ahead for other pages is no part of this one: a saver who asked for less data is spared it.
  await page.addInitScript(() =>
    Object.defineProperty(navigator, 'connection', { value: { saveData: true } }),
  );
  // The page tells by itself when it has come to rest: asking would put work into it.
  await page.addInitScript(`(${watch})(${JSON.stringify(ready)}, ${measure})`);
  const measured = page.waitForEvent('console', message => message.text().startsWith(MEASURED));
  await page.goto(path, { waitUntil: 'commit' });
  const { shown, complete, blocked } = JSON.parse((await measured).text().slice(MEASURED.length));
  return {
    'shown (ms)': shown,
    'complete (ms)': complete,
    'blocked (ms)': blocked,
    'JavaScript (kB)': traffic.scripts,
    'in all (kB)': traffic.all,
    requests: traffic.requests,
  };
}

/** Runs in the page before its own scripts. */
function watch(ready, measure) {
  window.longTasks = [];
  new PerformanceObserver(list => window.longTasks.push(...list.getEntries())).observe({ type: 'longtask' });
  new MutationObserver((_changes, observer) => {
    if (!document.querySelector(ready)) return;
    observer.disconnect();
    requestAnimationFrame(() => setTimeout(() => (window.readyAt = performance.now())));
  }).observe(document, { childList: true, subtree: true });
  const asking = setInterval(() => {
    const measured = window.readyAt && measure();
    if (!measured) return;
    clearInterval(asking);
    console.log(`measured ${JSON.stringify(measured)}`);
  }, 500);
}

/** Runs in the page, until nothing has come and no long work was done for a second. What came last made it complete. */
function measure() {
  const visible = performance.getEntriesByType('resource').filter(({ name }) => !name.includes('/fav/'));
  const ends = visible.map(({ responseEnd }) => responseEnd);
  const complete = Math.max(window.readyAt, ...ends);
  const worked = window.longTasks.map(({ startTime, duration }) => startTime + duration);
  if (!(performance.now() > Math.max(complete, ...worked) + 1000)) return undefined;
  return {
    shown: window.readyAt,
    complete,
    blocked: window.longTasks.reduce((sum, { duration }) => sum + duration - 50, 0),
  };
}
