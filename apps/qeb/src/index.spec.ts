import { readFileSync } from 'node:fs';

const CHROME =
  'Mozilla/5.0 (X11; Linux x86_64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/140.0.0.0 Safari/537.36';
const html = new DOMParser().parseFromString(readFileSync('apps/qeb/src/index.html', 'utf8'), 'text/html');
const scripts = Array.from(html.scripts, ({ text }) => text).join('\n');

/** Runs the scripts of the index page as a browser would that opens it. */
function openPage({
  agent = CHROME,
  hash = '',
  hostname = 'localhost',
  shell = undefined as object | undefined,
}) {
  const page: { Capacitor?: object; earlyAnswers?: Record<string, unknown> } = { Capacitor: shell };
  const location = { hash, hostname, replace: vi.fn(), reload: vi.fn() };
  const confirm = vi.fn(() => true);
  const fetch = vi.fn(async () => new Response());
  document.head.innerHTML = '<meta name="back-end" content="." />';
  const run = new Function(
    'window',
    'navigator',
    'location',
    'confirm',
    'fetch',
    `${scripts}; return globalUrl`,
  );
  const globalUrl: string | null = run(page, { userAgent: agent }, location, confirm, fetch);
  const asked = Object.keys(page.earlyAnswers ?? {}).map(address => new URL(address).pathname);
  return { location, confirm, globalUrl, asked };
}

describe('index page', () => {
  const safari = (version: string) =>
    `Mozilla/5.0 (Macintosh) AppleWebKit/605 (KHTML) Version/${version} Safari/605`;
  it.each([
    ['Mozilla/5.0 (Windows NT 10.0; rv:53.0) Gecko/20100101 Firefox/53.0', 'refused'],
    ['Mozilla/5.0 (Windows NT 10.0; rv:54.0) Gecko/20100101 Firefox/54.0', 'accepted'],
    [CHROME.replace('140', '50'), 'refused'],
    [CHROME.replace('140', '51'), 'accepted'],
    [CHROME.replace('Chrome', 'HeadlessChrome'), 'accepted'],
    [`${CHROME.replace('140', '46')} Edge/14.1`, 'refused'],
    [`${CHROME} Edg/140.0`, 'accepted'],
    ['Mozilla/5.0 (Windows NT 6.1; WOW64; Trident/7.0; rv:11.0) like Gecko', 'refused'],
    [safari('9.1'), 'refused'],
    [safari('17.4'), 'accepted'],
    [
      'Mozilla/5.0 (iPhone; CPU iPhone OS 17_4 like Mac OS X) AppleWebKit/605 (KHTML) Mobile/15E148',
      'accepted',
    ],
    ['Lynx/2.8.9rel.1 libwww-FM/2.14', 'refused'],
  ])('%s is %s', (agent, verdict) => {
    const { location } = openPage({ agent });
    expect(location.replace.mock.calls).toEqual(
      verdict === 'refused' ? [['./unsupported_browser.html']] : [],
    );
  });

  it('neither checks the browser nor asks early in the phone shell', () => {
    const { location, asked } = openPage({ agent: 'Shell', shell: {} });
    expect(location.replace).not.toHaveBeenCalled();
    expect(asked).toEqual([]);
  });

  it('keeps the fragment it was opened with, unless it is blank or holds a token', () => {
    expect(openPage({ hash: '#/connexion' }).globalUrl).toBe('#/connexion');
    expect(openPage({ hash: '#%20%20' }).globalUrl).toBeNull();
    expect(openPage({ hash: '' }).globalUrl).toBeNull();
    expect(openPage({ hash: '#/sso?authToken=T' }).globalUrl).toBeNull();
    expect(openPage({ hash: '#/connexion/password-reset/T' }).globalUrl).toBeNull();
  });

  it('asks at once for what the start needs, and for the texts of the sign-in where that is the first page', () => {
    const start = ['/public/config', '/public/i18n/fr-FR/default.json', '/api/session', '/public/theme'];
    expect(openPage({ hash: '#/journal' }).asked).toEqual(start);
    expect(openPage({}).asked).toEqual([
      ...start,
      '/public/i18n/fr-FR/connexion.json',
      '/public/external/info_trafic',
    ]);
  });

  describe('blank-page watchdog', () => {
    const show = (content: string) => (document.body.innerHTML = content);
    beforeEach(() => vi.useFakeTimers());
    afterEach(() => {
      vi.useRealTimers();
      show('');
    });

    it('offers to reload after a minute, as long as only the loader is there', () => {
      show(html.body.querySelector('app-root')!.outerHTML);
      const { confirm, location } = openPage({ hostname: 'epargne.example' });
      vi.advanceTimersByTime(59_999);
      expect(confirm).not.toHaveBeenCalled();
      vi.advanceTimersByTime(1);
      expect(location.reload).toHaveBeenCalledOnce();
    });

    it('goes on watching a page that has shown something', () => {
      const { confirm } = openPage({ hostname: 'epargne.example' });
      show('<p>Bonjour</p>');
      vi.advanceTimersByTime(61_000);
      show('');
      vi.advanceTimersByTime(119_000);
      expect(confirm).not.toHaveBeenCalled();
      vi.advanceTimersByTime(1_000);
      expect(confirm).toHaveBeenCalledOnce();
    });

    it('leaves localhost alone', () => {
      const { confirm } = openPage({});
      vi.advanceTimersByTime(600_000);
      expect(confirm).not.toHaveBeenCalled();
    });
  });
});
