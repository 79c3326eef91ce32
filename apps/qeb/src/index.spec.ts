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
  const iphone = (version: string, browser: string) =>
    `Mozilla/5.0 (iPhone; CPU iPhone OS ${version} like Mac OS X) AppleWebKit/605 (KHTML) ${browser}`;
  it.each([
    ['Mozilla/5.0 (Windows NT 10.0; rv:120.0) Gecko/20100101 Firefox/120.0', 'refused'],
    ['Mozilla/5.0 (Windows NT 10.0; rv:121.0) Gecko/20100101 Firefox/121.0', 'accepted'],
    [CHROME.replace('140', '108'), 'refused'],
    [CHROME.replace('140', '109'), 'accepted'],
    [CHROME.replace('Chrome', 'HeadlessChrome'), 'accepted'],
    [`${CHROME.replace('140', '64')} Edge/18.1`, 'refused'],
    [`${CHROME} Edg/140.0`, 'accepted'],
    ['Mozilla/5.0 (Windows NT 6.1; WOW64; Trident/7.0; rv:11.0) like Gecko', 'refused'],
    [safari('16.3'), 'refused'],
    [safari('16.4'), 'accepted'],
    [safari('17'), 'accepted'],
    ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 (KHTML, like Gecko)', 'accepted'],
    [iphone('16_3_1', 'CriOS/140.0 Mobile/15E148 Safari/604'), 'refused'],
    [iphone('17_0', 'Mobile/15E148'), 'accepted'],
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

describe('pages without the application', () => {
  const script = readFileSync('apps/qeb/public/static-pages.js', 'utf8')
    .replace('mobileAndroidUrls: {}', 'mobileAndroidUrls: { "hux-": "https://a.example/", "fyq-": "" }')
    .replace('mobileIosUrls: {}', 'mobileIosUrls: { "hux-": "", "fyq-": "" }');

  it.each([
    ['hux-epargne.example', ['https://a.example/']],
    ['fyq-epargne.example', []],
    ['bank.example', []],
  ])('offer on %s the phone applications of its edition: %j', (host, links) => {
    const offline = readFileSync('apps/qeb/public/offline.html', 'utf8');
    document.body.innerHTML = new DOMParser().parseFromString(offline, 'text/html').body.innerHTML;
    new Function('window', script)({ location: { protocol: 'https:', host } });
    const shown = document.querySelectorAll<HTMLAnchorElement>('#store-links:not([hidden]) a:not([hidden])');
    expect(Array.from(shown, ({ href }) => href)).toEqual(links);
    document.body.innerHTML = '';
  });
});
