// `npm run bench [part of a name]`: how fast the built application opens, and how fast parts of it work.
// Medians of several runs, each in a browser that has seen nothing yet.
import { findBrowser } from './browser.mjs';
import { COMPILE_ALL } from './finish-page.mjs';
import { build, importSource, install } from './steps.mjs';
import { watchTraffic } from './traffic.mjs';

/**
 * What to measure. A page is there once `ready` is; `saver` signs somebody in first. `answers` change what the back end
 * says, by path. `uses` are what the saver does then, with the slowest frame of each.
 */
const pages = [
  { name: 'identifier page', path: '/', ready: 'app-connexion-login h1' },
  { name: 'home', path: '/#/dashboard', ready: 'app-total-epargne', saver: '10000001' },
  {
    name: 'plan with 200 funds',
    path: '/#/dispositif/PEG',
    ready: 'app-support-list li',
    saver: '10000001',
    answers: { '/api/individu/dispositifs': manyFunds, '/api/individu/historiquePositions': longHistory },
    uses: {
      scroll: page => page.evaluate(scrollDown),
      sort: page => page.evaluate(sortFunds),
    },
  },
];

/** Files that run in an empty page and give milliseconds through their global function `bench`. */
const parts = [
  // Wanted: less than one frame (16 ms) on the phone.
  { name: 'plans: answers to cards', file: 'apps/qeb/src/testing/plans.bench.ts', saver: '10000001' },
];

/** How the page's own message begins. */
const MEASURED = 'measured ';

const conditions = [
  { name: 'phone', runs: 7, processor: 4, network: { latency: 150, kilobytes: 200 } },
  { name: 'this machine', runs: 7, processor: 1 },
];

install();
build();
const { chromium } = await import('@playwright/test');
const esbuild = await import('esbuild');
const { createBackEnd } = await importSource('apps/backend/src/server.ts');
const { site } = await importSource('apps/backend/src/site.ts');
const { signIn } = await importSource('apps/qeb/src/testing/sign-in.ts');

const backEnd = await createBackEnd({ site: site('dist/qeb') });
await backEnd.listen({ host: 'localhost', port: 0 });
const baseURL = `http://localhost:${backEnd.server.address().port}`;
const browser = await chromium.launch({ executablePath: findBrowser() });

const rows = {};
for (const subject of [...pages, ...parts].filter(({ name }) => name.includes(process.argv[2] ?? ''))) {
  const script = subject.file && (await bundle(subject.file));
  for (const condition of conditions) {
    const runs = [];
    for (let run = 0; run < condition.runs; run++) {
      const page = await newPage(subject.saver, condition);
      runs.push(await (script ? work(page, script) : open(page, subject)));
      await page.context().close();
    }
    rows[`${subject.name}, ${condition.name}`] = medians(runs);
  }
}
console.table(rows);
await browser.close();
await backEnd.close();

async function newPage(saver, { processor, network }) {
  const context = await browser.newContext({ baseURL, viewport: { width: 390, height: 844 } });
  if (saver) {
    await signIn(
      async (method, url, data) => (await context.request.fetch(url, { method, data })).json(),
      saver,
    );
  }
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: processor });
  if (network) {
    const bytes = network.kilobytes * 1000;
    const speed = { latency: network.latency, downloadThroughput: bytes, uploadThroughput: bytes };
    await devTools.send('Network.emulateNetworkConditions', { offline: false, ...speed });
  }
  return page;
}

async function open(page, { path, ready, answers = {}, uses = {} }) {
  const traffic = await watchTraffic(page);
  for (const [address, change] of Object.entries(answers)) {
    await page.route(`**${address}?*`, async route => {
      const response = await route.fetch();
      await route.fulfill({ response, json: change(await response.json()) });
    });
  }
  // The page tells by itself when it has come to rest: asking would put work into it.
  await page.addInitScript(`(${watch})(${JSON.stringify(ready)}, ${measure})`);
  const measured = page.waitForEvent('console', message => message.text().startsWith(MEASURED));
  await page.goto(path, { waitUntil: 'commit' });
  const { complete, blocked } = JSON.parse((await measured).text().slice(MEASURED.length));
  const frames = {};
  for (const [name, use] of Object.entries(uses)) {
    await page.evaluate(watchFrames);
    await use(page);
    frames[`slowest frame: ${name} (ms)`] = await page.evaluate(slowestFrame);
  }
  return {
    'complete (ms)': complete,
    'blocked (ms)': blocked,
    'JavaScript (kB)': traffic.scripts,
    'in all (kB)': traffic.all,
    requests: traffic.requests,
    ...frames,
  };
}

/** A plan that holds 200 funds. */
function manyFunds(answer) {
  const plan = answer.listPositionsSalarieDispositifsDto.find(part => part.codeDispositifMetier === 'PEG');
  const [fund] = plan.positionsSalarieFondsDto;
  plan.positionsSalarieFondsDto = Array.from({ length: 200 }, (_, place) => ({
    ...fund,
    idFonds: `B${place}`,
    libelleFonds: `Fonds ${place}`,
    SRRI: String(1 + (place % 7)),
    mtBrut: 1 + ((place * 37) % 200),
  }));
  return answer;
}

/** Ten years, week by week. */
function longHistory(answer) {
  const weeks = Array.from({ length: 520 }, (_, place) => ({
    date: new Date(Date.now() - (519 - place) * 7 * 24 * 3600 * 1000).toISOString().slice(0, 10),
    montant: 1000 + 10 * place + 500 * Math.sin(place / 9),
  }));
  return { ...answer, listegrapheHistoriqueMvDetailDto: weeks };
}

async function bundle(file) {
  const { outputFiles } = await esbuild.build({
    entryPoints: [file],
    tsconfig: 'apps/qeb/tsconfig.app.json',
    // the same files of each library as in the application
    conditions: ['es2020', 'es2015', 'module'],
    mainFields: ['es2020', 'es2015', 'browser', 'module', 'main'],
    define: { ngDevMode: 'false' },
    bundle: true,
    minify: true,
    write: false,
  });
  return COMPILE_ALL + outputFiles[0].text;
}

async function work(page, script) {
  await page.route('**/empty', route => route.fulfill({ contentType: 'text/html', body: '' }));
  await page.route('**/work.js', route => route.fulfill({ contentType: 'text/javascript', body: script }));
  await page.goto('/empty');
  await page.addScriptTag({ url: '/work.js' });
  return { 'work (ms)': await page.evaluate(() => window.bench()) };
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
  return { complete, blocked: window.longTasks.reduce((sum, { duration }) => sum + duration - 50, 0) };
}

/** Runs in the page, from the next frame on. */
function watchFrames() {
  const frames = (window.frameTimes = []);
  const next = time => {
    frames.push(time);
    if (window.frameTimes === frames) requestAnimationFrame(next);
  };
  requestAnimationFrame(next);
}

/** Runs in the page: the longest wait for a frame, once the page has come to rest. */
async function slowestFrame() {
  await new Promise(resolve => setTimeout(resolve, 500));
  const times = window.frameTimes;
  window.frameTimes = null;
  return Math.max(...times.slice(1).map((time, place) => time - times[place]));
}

/** Runs in the page: a quick thumb, from top to bottom. */
async function scrollDown() {
  const page = document.scrollingElement;
  for (let top = 0; top < page.scrollHeight; top += 100) {
    page.scrollTop = top;
    await new Promise(resolve => requestAnimationFrame(resolve));
  }
}

/** Runs in the page. What brings the button into view is no part of sorting. */
async function sortFunds() {
  const button = document.querySelector('.sorts button');
  button.scrollIntoView({ block: 'center' });
  await new Promise(resolve => setTimeout(resolve, 1000));
  window.frameTimes.length = 0;
  await new Promise(resolve => requestAnimationFrame(resolve));
  button.click();
}

function medians(runs) {
  const middle = name => runs.map(run => run[name]).sort((a, b) => a - b)[Math.floor(runs.length / 2)];
  return Object.fromEntries(Object.keys(runs[0]).map(name => [name, Math.round(middle(name))]));
}
