import { randomUUID } from 'node:crypto';
import { type BrowserContext, expect, type Page, type Request, test as base } from '@playwright/test';
import { PATHS } from '@zuv/models';
import type { Switches } from '../apps/backend/src/run/switches';
import { type Ask, CAMILLE, signIn } from '../apps/qeb/src/testing/sign-in';
import { faultsOf } from './page-checks';

export { expect };

interface Road {
  /** The local back end, with a memory that belongs to this road alone. */
  backEnd: BackEnd;
  /**
   * Looks at the page as it is now, at phone and desk width: no bare translation key, no missing icon, nothing
   * wider than the screen, no control without a name, nothing that axe finds.
   * Call it on each page and dialog that the road comes through.
   * With PICTURES=1 it keeps what it saw as e2e/pictures/<name>-<width>.png.
   */
  look: (name: string, window?: Page) => Promise<void>;
  /** Waits until nothing has been on its way for half a second. Playwright's "networkidle" comes only once a page. */
  atRest: () => Promise<void>;
  /** Types a password on the keypad that shows: of the dialog, where one is open. */
  typePassword: (password?: string) => Promise<void>;
}

interface BackEnd {
  /** Signs a saver in as the application does; the next page that is opened knows it. */
  signIn(login?: string): Promise<void>;
  /** Another edition, slow or failing answers, an expired session … */
  turn(switches: Partial<Switches> & { session?: 'expired' }): Promise<void>;
  /** The code that a saver has just been sent. */
  lastCode(login?: string): Promise<string | undefined>;
  /** The page that the last message of a saver leads to: "#/connexion/password-reset/…". */
  lastLink(login?: string): Promise<string | undefined>;
}

/** The day of every road, for the savers' data and the browser alike. */
export const TODAY = '2026-03-14';

const WIDTHS = [390, 1280];

/**
 * One way through the running application, as a saver goes it:
 *
 *     road('a saver sees her plans', async ({ page, backEnd, look }) => {
 *       await backEnd.signIn();
 *       await page.goto('#/dashboard');
 *       await expect(page.getByText('Bonjour Camille')).toBeVisible();
 *       await look('dashboard');
 *     });
 *
 * It fails on any error in the console and any request to a foreign address.
 */
export const road = base.extend<Road>({
  context: async ({ context, baseURL }, use) => {
    const faults = watch(context, baseURL);
    await context.addCookies([{ name: 'localRun', value: randomUUID(), url: baseURL }]);
    await context.clock.install({ time: `${TODAY}T10:00:00+01:00` });
    await use(context);
    expect(faults, 'errors in the console, requests to foreign addresses').toEqual([]);
  },

  backEnd: [
    async ({ context }, use) => {
      const ask: Ask = async (method, path, data) => {
        const answer = await context.request.fetch(path, { method, data });
        expect(answer.ok(), `${method} ${path}: ${answer.status()} ${await answer.text()}`).toBe(true);
        return answer.json();
      };
      const turn: BackEnd['turn'] = async switches => void (await ask('PUT', '/local/switches', switches));
      const messages = (login: string) =>
        ask('GET', `/local/messages?login=${login}`) as Promise<{ code?: string; lien?: string }[]>;
      await turn({ today: TODAY });
      await use({
        turn,
        signIn: async login => void (await signIn(ask, login)),
        lastCode: async (login = CAMILLE) => (await messages(login)).find(({ code }) => code)?.code,
        lastLink: async (login = CAMILLE) =>
          (await messages(login)).find(({ lien }) => lien)?.lien?.replace(/^.*(?=#)/, ''),
      });
    },
    { auto: true },
  ],

  look: async ({ page: main }, use) => {
    await use(async (name, page = main) => {
      const { width: before, height } = page.viewportSize() ?? { width: 1280, height: 720 };
      for (const width of WIDTHS) {
        await page.setViewportSize({ width, height });
        await expect(page.locator('.wait, .busy, app-support-list[aria-busy]'), 'still loading').toHaveCount(
          0,
        );
        if (process.env['PICTURES']) {
          await page.screenshot({ path: `e2e/pictures/${name}-${width}.png`, fullPage: true });
        }
        // What follows the width does so some frames later, and on a busy machine one look takes seconds.
        await expect
          .configure({ soft: true })
          .poll(() => faultsOf(page), { message: `${name}, ${width} px wide` })
          .toEqual([]);
      }
      await page.setViewportSize({ width: before, height });
    });
  },

  atRest: async ({ page }, use) => {
    const onTheirWay = new Set<Request>();
    let endedAt = 0;
    const end = (request: Request) => {
      onTheirWay.delete(request);
      endedAt = Date.now();
    };
    page
      .on('request', request => onTheirWay.add(request))
      .on('requestfinished', end)
      .on('requestfailed', end);
    await use(() =>
      expect.poll(() => !onTheirWay.size && Date.now() - endedAt > 500, 'the network rests').toBe(true),
    );
  },

  typePassword: async ({ page }, use) => use(typist(page)),
});

/** Types passwords on the keypads of a window: ask before it opens a page. */
export function typist(page: Page): Road['typePassword'] {
  const drawings: Promise<{ id: string; image: string } | undefined>[] = [];
  page.on('response', answer => {
    // a telephone's reads name the back end's address as a parameter
    if (decodeURIComponent(answer.url()).includes(`${PATHS.virtualKeyboard}?`))
      drawings.push(answer.json().catch(() => undefined));
  });
  return async (password = '123456') => {
    // The last key of one field brings the keypad of the next, with the next frame.
    await page.evaluate(() => new Promise(requestAnimationFrame));
    // A dialog's own is still being drawn while the one behind it shows.
    const keypad = page.locator('app-virtual-keyboard:not([hidden])').last().locator('.keys');
    await expect(keypad.locator('#btn-0')).toBeVisible();
    // A form may hold several drawings, and shows one of them.
    const shown = await keypad.evaluate(keys => keys.style.getPropertyValue('--drawing'));
    const drawing = (await Promise.all(drawings)).findLast(each => each && shown.includes(each.image));
    const order = await page.request.get(`/local/keypads/${drawing?.id}`);
    const { digits } = (await order.json()) as { digits: string };
    for (const digit of password) await keypad.locator(`#btn-${digits.indexOf(digit)}`).click();
  };
}

/** What goes wrong in the windows of a context from now on. */
export function watch(context: BrowserContext, ...own: (string | undefined)[]): string[] {
  const faults: string[] = [];
  context.on('weberror', fault => faults.push(fault.error().stack ?? fault.error().message));
  context.on('console', message => {
    const { url } = message.location();
    if (message.type() === 'error' && !isRefusal(message.text(), url)) {
      faults.push(`${message.text()} ${url}`);
    }
  });
  context.on('request', request => {
    const { protocol, origin } = new URL(request.url());
    if (protocol.startsWith('http') && !own.includes(origin))
      faults.push(`foreign address: ${request.url()}`);
  });
  return faults;
}

/**
 * The browser reports every answer but a good one. What the back end refuses, the application deals with;
 * 500 and 501 are faults of the back end itself, so a road that wants it to fail asks for 503.
 */
function isRefusal(text: string, url: string): boolean {
  if (text.endsWith('ERR_INTERNET_DISCONNECTED')) return true; // by the road itself
  const isAnswer = text.startsWith('Failed to load resource') && !/status of 50[01]/.test(text);
  return isAnswer && /^\/(api\/|public\/|_capacitor_http)/.test(new URL(url).pathname);
}
