import { openMessage, showMessage } from './notifications';
import { answerOffline } from './offline';
import type { ClickEvent, FetchEvent, OpenWindow, WorkerScope } from './worker-scope';

const SITE = 'https://epargne.example/app/';

function worker(windows: Partial<OpenWindow>[] = []) {
  const showNotification = vi.fn();
  const openWindow = vi.fn();
  const scope = {
    registration: { scope: SITE, showNotification },
    clients: { matchAll: async () => windows, openWindow },
  } as unknown as WorkerScope;
  const click = (action: string) =>
    openMessage(scope, { action, notification: { close: vi.fn() } } as unknown as ClickEvent);
  return { scope, showNotification, openWindow, click };
}

const openPage = () => ({ focus: vi.fn(), navigate: vi.fn() });

describe('push worker', () => {
  it('shows a message that carries data, with one button to its address', async () => {
    const { scope, showNotification } = worker();
    await showMessage(scope, { title: 'Prime', body: 'À placer', icon: '/i.svg', action: '/#/prime/OI-1' });
    await showMessage(scope, undefined);

    expect(showNotification.mock.calls).toEqual([
      [
        'Prime',
        { body: 'À placer', icon: '/i.svg', actions: [{ action: '/#/prime/OI-1', title: 'Ouvrir' }] },
      ],
    ]);
  });

  it('takes the first window that can have the focus to the address', async () => {
    const [first, second] = [openPage(), openPage()];
    await worker([{ navigate: vi.fn() }, first, second]).click(`${SITE}#/journal`);

    expect(first.focus).toHaveBeenCalledOnce();
    expect(first.navigate).toHaveBeenCalledWith(`${SITE}#/journal`);
    expect(second.focus).not.toHaveBeenCalled();
  });

  it.each(['', '2FA', 'https://other.example/app/', '//other.example', 'javascript:alert(1)'])(
    'takes "%s" for "open the site"',
    async action => {
      const page = openPage();
      await worker([page]).click(action);
      expect(page.focus).toHaveBeenCalledOnce();
      expect(page.navigate).not.toHaveBeenCalled();

      const closed = worker();
      await closed.click(action);
      expect(closed.openWindow).toHaveBeenCalledWith(SITE);
    },
  );
});

describe('offline page', () => {
  afterEach(() => vi.unstubAllGlobals());

  it.each([
    ['any page that can be had as it is', 'navigate', '#/journal', 'up', 'from the site'],
    ['any page that fails with the offline page', 'navigate', '#/journal', 'down', 'kept ./offline.html'],
    ['a file of the offline page too', 'no-cors', 'icon.svg', 'down', `kept ${SITE}icon.svg`],
    ['nothing else', 'cors', 'api/session', 'down', undefined],
  ])('answers %s', async (_what, mode, path, network, answer) => {
    vi.stubGlobal('caches', { match: async (name: string) => `kept ${name}` });
    vi.stubGlobal('fetch', async () => {
      if (network === 'down') throw new TypeError('Failed to fetch');
      return 'from the site';
    });
    const respondWith = vi.fn();
    answerOffline(worker().scope, {
      request: { mode, url: SITE + path },
      respondWith,
    } as unknown as FetchEvent);
    expect(await respondWith.mock.calls[0]?.[0]).toBe(answer);
  });
});
