import { open } from './opening.mjs';

const FRAME = 1000 / 60;

/** A saver opens a plan from its card on the home page, sorts its funds and scrolls through them. */
export async function usePlan(page, code, funds) {
  // Without a graphics card, the fade between two pages drops frames even when both are empty.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await open(page, '/#/dashboard', 'app-total-epargne');
  await page.keyboard.press('Escape'); // the pop-in that greets her
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  const opening = await page.evaluate(press, `a[href$="/dispositif/${code}"]`);
  await assertAllDrawn(page, funds);
  const sorting = await page.evaluate(press, '.sorts button');
  await assertAllDrawn(page, funds);
  const scrolling = await page.evaluate(scrollDown);

  // From page to page the browser holds its picture, until its transition has ended: that is told as a time.
  const first = opening.findIndex(({ isPlan }) => isPlan);
  return {
    'press to plan (ms)': opening[first].time - opening[0].time,
    'dropped: chart and funds': dropped(opening.slice(first)),
    'dropped: sort': dropped(sorting),
    'dropped: scroll': dropped(scrolling),
  };
}

function dropped(frames) {
  return Math.round((frames.at(-1).time - frames[0].time) / FRAME) - (frames.length - 1);
}

/** A page that draws less drops less. */
async function assertAllDrawn(page, funds) {
  const [charts, rows] = await page.evaluate(() =>
    ['app-chart', 'app-support-list:not([aria-busy]) li'].map(part => document.querySelectorAll(part).length),
  );
  if (!charts || rows !== funds)
    throw new Error(`Only ${charts} charts and ${rows} of ${funds} funds were drawn.`);
}

/** Runs in the page: the frames from a press until all is drawn. What brings the target into view is no part of it. */
async function press(target) {
  const element = document.querySelector(target);
  element.scrollIntoView({ block: 'center' });
  await new Promise(resolve => setTimeout(resolve, 1000));
  const frames = [{ time: await new Promise(requestAnimationFrame) }];
  setTimeout(() => element.click());
  // Code, texts and answers have come by then.
  const earliestEnd = frames[0].time + 2000;
  while (frames.at(-1).time < earliestEnd || document.querySelector('app-support-list')?.ariaBusy) {
    const time = await new Promise(requestAnimationFrame);
    const isChanging = document.documentElement.matches(':active-view-transition');
    frames.push({ time, isPlan: !isChanging && !!document.querySelector('app-plan-head') });
  }
  return frames;
}

/** Runs in the page: the frames under a quick thumb, from top to bottom. */
async function scrollDown() {
  const page = document.scrollingElement;
  const frames = [];
  for (let top = page.scrollTop; top < page.scrollHeight; top += 100) {
    frames.push({ time: await new Promise(requestAnimationFrame) });
    page.scrollTop = top;
  }
  const last = [...document.querySelectorAll('app-support-list li')].at(-1);
  if (last.getBoundingClientRect().top > innerHeight)
    throw new Error('The page did not scroll to its last fund.');
  return frames;
}
