// What the areas behind the home page cost: to open, to type in, to page through, and to leave.
import { watchTraffic } from '../traffic.mjs';

/** From the home page at rest to an area, by the link to it in the header or in the "Agir" sheet. */
export async function openArea(page, address, ready) {
  await restAtHome(page);
  const link = page.locator(`:is(app-page-header, [role=dialog]) a[href="#${address}"]`).first();
  if (!(await link.count())) {
    await page.locator('#btn-act').click();
    await link.waitFor();
  }
  const traffic = await watchTraffic(page);
  const shown = await link.evaluate(timeUntil, ready);
  return { 'shown (ms)': shown, 'JavaScript (kB)': traffic.scripts, requests: traffic.requests };
}

/** From a key in a payment's split to the frame that shows what is left. */
export async function typeInSplit(page, funds) {
  const press = name => page.getByRole('button', { name }).first().click();
  await page.goto('/#/versement');
  await press('Épargner pour');
  await press('Continuer');
  await press('Verser une fois');
  await press('Continuer');
  await page.getByRole('textbox', { name: 'Montant', exact: true }).first().fill('5000');
  await press('Continuer');
  const fields = page.locator('app-allocation-form input[inputmode=decimal]');
  await fields.nth(funds - 1).waitFor();
  await fields.first().focus();
  await page.waitForTimeout(1500);
  await page.evaluate(() => {
    window.answers = [];
    addEventListener('keydown', ({ timeStamp }) =>
      requestAnimationFrame(() => setTimeout(() => window.answers.push(performance.now() - timeStamp))),
    );
  });
  await page.keyboard.type('1234', { delay: 500 });
  return { 'slowest key (ms)': Math.max(...(await page.evaluate(() => window.answers))) };
}

const EVENTS_A_PAGE = 20;

/** A history without an end, four events a day. */
export const ENDLESS_JOURNAL = {
  '/api/individu/evenements': (answer, query) => ({
    ...answer,
    evenementsDto: Array.from({ length: EVENTS_A_PAGE }, (_, line) => {
      const place = Number(query.get('offset')) * EVENTS_A_PAGE + line;
      const date = new Date(Date.now() - place * 6 * 3_600_000).toISOString();
      const event = { id: `EV-${place}`, creDate: date, dateEvt: date, data: null, detailEVT: null };
      return { ...event, categoriePortail: 'MISE_A_JOUR', codeProduit: 'EVT-IND-MAJ-TEL-PORTABLE' };
    }),
  }),
};

/** From the end of the list coming into view to the next page's rows, early in the journal and 100 pages on. */
export async function pageThroughJournal(page) {
  await page.goto('/#/journal');
  await page.locator('main .op').first().waitFor();
  await page.waitForTimeout(1500);
  const times = await page.evaluate(async last => {
    const rows = document.getElementsByClassName('op');
    const frame = () => new Promise(drawn => requestAnimationFrame(() => setTimeout(drawn)));
    const times = [];
    while (rows.length < last) {
      const [before, start] = [rows.length, performance.now()];
      while (rows.length === before) {
        scrollTo(0, document.body.scrollHeight);
        await frame();
      }
      times.push(performance.now() - start);
    }
    return times;
  }, 100 * EVENTS_A_PAGE);
  const middle = three => three.toSorted((a, b) => a - b)[1];
  return { 'first pages (ms)': middle(times.slice(0, 3)), '100th page (ms)': middle(times.slice(-3)) };
}

/** The heap after these journeys were begun and left once, and 20 times. */
export async function beginAndLeave(page, addresses) {
  const devTools = await page.context().newCDPSession(page);
  const go = (address, ready) =>
    page.evaluate(hash => void (location.hash = hash), address).then(() => page.locator(ready).waitFor());
  const round = async () => {
    for (const address of addresses) {
      await go(address, 'app-step');
      await go('/dashboard', 'app-total-epargne');
    }
  };
  const heap = async () => {
    await page.waitForTimeout(1500);
    await devTools.send('HeapProfiler.collectGarbage');
    return (await devTools.send('Runtime.getHeapUsage')).usedSize / 1000;
  };
  await restAtHome(page);
  await round();
  const first = await heap();
  for (let done = 1; done < 20; done++) await round();
  const last = await heap();
  return { 'first round (kB)': first, '20th round (kB)': last, 'growth (%)': (100 * (last - first)) / first };
}

/** Until the areas that the page loads ahead are there too. */
async function restAtHome(page) {
  await page.goto('/#/dashboard');
  await page.locator('app-total-epargne').waitFor();
  await page.waitForFunction(() => {
    const ends = performance.getEntriesByType('resource').map(({ responseEnd }) => responseEnd);
    return performance.now() > Math.max(...ends) + 2000;
  });
  if (await page.getByRole('dialog').count()) await page.keyboard.press('Escape');
}

/** Runs in the page: presses the link, and waits for the frame that shows `ready`. */
function timeUntil(link, ready) {
  return new Promise(shown => {
    const start = performance.now();
    new MutationObserver((_changes, observer) => {
      if (!document.querySelector(ready)) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(() => shown(performance.now() - start)));
    }).observe(document, { childList: true, subtree: true });
    link.click();
  });
}
