// `npm run bench [part of a name]`: how fast the built application opens, and how fast parts of it work.
// Several runs (RUNS, or 7), each in a browser that has seen nothing yet: their median, and in brackets the worst.
import { beginAndLeave, ENDLESS_JOURNAL, openArea, pageThroughJournal, typeInSplit } from './bench/areas.mjs';
import { usePlan } from './bench/frames.mjs';
import { LARGE_PLAN } from './bench/large-plan.mjs';
import { open } from './bench/opening.mjs';
import { findWholeBrowser } from './browser.mjs';
import { build, importSource, install } from './steps.mjs';

install();
build();
const { chromium } = await import('@playwright/test');
const { bundle, work } = await import('./bench/work.mjs');
const { createBackEnd } = await importSource('apps/backend/src/server.ts');
const { site } = await importSource('apps/backend/src/site.ts');
const { CAMILLE, signIn } = await importSource('apps/qeb/src/testing/sign-in.ts');

const plansScript = await bundle('apps/qeb/src/testing/plans.bench.ts');

const JOURNEYS = ['/versement', '/arbitrage', '/rachat', '/prime/OI-5001', '/prime/OI-5002'];

/** What to measure, a table each. `saver` signs somebody in first; `answers` change what the back end says. */
const tables = [
  [
    { name: 'identifier page', measure: page => open(page, '/', 'app-connexion-login h1') },
    { name: 'home', saver: CAMILLE, measure: page => open(page, '/#/dashboard', 'app-total-epargne') },
    {
      name: '200 funds by their address',
      saver: CAMILLE,
      answers: LARGE_PLAN,
      measure: page => open(page, '/#/dispositif/PEG', 'app-support-list li'),
    },
  ],
  // Wanted: no dropped frame on the phone.
  [
    { name: '4 funds from their card', saver: CAMILLE, measure: page => usePlan(page, 'PEG', 4) },
    {
      name: '200 funds from their card',
      saver: CAMILLE,
      answers: LARGE_PLAN,
      measure: page => usePlan(page, 'PEG', 200),
    },
  ],
  // Wanted: less than one frame (16 ms) on the phone.
  [{ name: 'plans: answers to cards', saver: CAMILLE, measure: page => work(page, plansScript) }],
  // Wanted: half a second on the phone.
  Object.entries({
    '/versement': 'app-step',
    '/arbitrage': 'app-step',
    '/rachat': 'app-step',
    '/journal': 'app-journal h1',
    '/profil': 'main .entry',
    '/help': '[role=search]',
  }).map(([address, ready]) => ({
    name: `area ${address}`,
    saver: CAMILLE,
    measure: page => openArea(page, address, ready),
  })),
  // Wanted: 100 ms on the phone.
  [
    {
      name: 'split over 200 funds',
      saver: CAMILLE,
      answers: LARGE_PLAN,
      measure: page => typeInSplit(page, 200),
    },
  ],
  // Wanted: at most twice the time of the first pages.
  [{ name: 'long journal', saver: CAMILLE, answers: ENDLESS_JOURNAL, runs: 1, measure: pageThroughJournal }],
  // Wanted: at most 10 % more.
  [{ name: 'heap', saver: CAMILLE, runs: 1, measure: page => beginAndLeave(page, JOURNEYS) }],
];

const RUNS = Number(process.env.RUNS ?? 7);
const conditions = [
  { name: 'phone', processor: 4, network: { latency: 150, kilobytes: 200 } },
  { name: 'this machine', processor: 1 },
];

const browser = await chromium.launch({ executablePath: findWholeBrowser() });
for (const subjects of tables) {
  const rows = {};
  for (const subject of subjects.filter(({ name }) => name.includes(process.argv[2] ?? ''))) {
    const backEnd = await startBackEnd(subject.answers);
    for (const condition of conditions) {
      const runs = [];
      while (runs.length < (subject.runs ?? RUNS)) {
        const page = await newPage(backEnd, subject.saver, condition);
        runs.push(await subject.measure(page));
        await page.context().close();
      }
      rows[`${subject.name}, ${condition.name}`] = summary(runs);
    }
    await backEnd.close();
  }
  if (Object.keys(rows).length) console.table(rows);
}
await browser.close();

async function startBackEnd(answers = {}) {
  const backEnd = await createBackEnd({ site: site('dist/qeb') });
  backEnd.addHook('onSend', async ({ url }, _reply, answer) => {
    const [path, query] = url.split('?');
    const change = answers[path];
    return change ? JSON.stringify(change(JSON.parse(answer), new URLSearchParams(query))) : answer;
  });
  await backEnd.listen({ host: 'localhost', port: 0 });
  return backEnd;
}

async function newPage(backEnd, saver, { processor, network }) {
  const baseURL = `http://localhost:${backEnd.server.address().port}`;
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

function summary(runs) {
  const figure = name => {
    const values = runs.map(run => Math.round(run[name])).sort((a, b) => a - b);
    return `${values[Math.floor(runs.length / 2)]} (${values.at(-1)})`;
  };
  return Object.fromEntries(Object.keys(runs[0]).map(name => [name, figure(name)]));
}
