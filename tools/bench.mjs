// `npm run bench [part of a name]`: how fast the built application opens, and how fast parts of it work.
// Several runs, each in a browser that has seen nothing yet: their median, and in brackets the worst.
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
];

const RUNS = 7;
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
      while (runs.length < RUNS) {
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
    const change = answers[url.split('?')[0]];
    return change ? JSON.stringify(change(JSON.parse(answer))) : answer;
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
    return `${values[Math.floor(RUNS / 2)]} (${values.at(-1)})`;
  };
  return Object.fromEntries(Object.keys(runs[0]).map(name => [name, figure(name)]));
}
