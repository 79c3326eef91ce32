import { readFileSync } from 'node:fs';
import type { BrowserContext, Page, Route } from '@playwright/test';

/** Capacitor's own script, which stands between the application and the telephone. */
const BRIDGE = readFileSync(
  new URL('../node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js', import.meta.url),
  'utf8',
);
/** Reads of the back end leave through this path of the application's own. */
const READS = '/_capacitor_http_interceptor_';

type Options = Record<string, string>;

interface Call {
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Options;
}

interface HttpCall {
  url: string;
  method: string;
  headers: Record<string, string>;
  data?: unknown;
  dataType?: string;
}

/** One field of a form, as the bridge hands it over. */
interface Field {
  type: 'string' | 'base64File';
  key: string;
  value: string;
  contentType: string;
  fileName: string;
}

/** The native side of a telephone, as far as the application calls it. It answers as Capacitor's Java and Swift do. */
export class Shell {
  platform: 'android' | 'ios' = 'android';
  hasFingerprint = false;
  /** What its owner answers when he is asked for notifications; they are allowed where nobody asks. */
  willAnswer?: 'granted' | 'denied';
  /** The link that opened the application. */
  launchUrl?: string;
  /** Hosts whose pages may take the application's place; any other one leaves for the telephone's browser. */
  allowNavigation: string[] = [];
  /** The page that lies over the application. */
  overlay?: string;
  /** The application has made way for what the telephone showed before. */
  isMinimized = false;
  /** What stands behind the fingerprint. */
  secret: string | null = null;
  /** The phone knows the key of that secret. A backup brings to a new phone the secret alone. */
  hasKey = true;
  /** The saver's own folder, with the names of its files; before Android 11 no application may write there. */
  documents? = new Set<string>();
  /** What the saver was asked to send or keep. */
  shared?: string;
  /** Why the next fingers open nothing, in the plugin's codes: 4 not recognised, 2 too often, 16 put away. */
  refusals: string[] = [];
  readonly preferences = new Map<string, string>();

  private permission?: 'granted' | 'denied';
  private listeners: Call[] = [];

  private readonly plugins: Record<string, Record<string, (options: Options) => unknown>> = {
    App: {
      getLaunchUrl: () => ({ url: this.launchUrl }),
      minimizeApp: () => void (this.isMinimized = true),
    },
    AppTrackingTransparency: { requestPermission: () => ({ status: 'denied' }) },
    Browser: { open: ({ url }) => void (this.overlay = url) },
    CapacitorHttp: { request: call => this.request(call as unknown as HttpCall) },
    FirebaseMessaging: {
      checkPermissions: () => this.notifications(),
      requestPermissions: () => {
        this.permission = this.willAnswer;
        return this.notifications();
      },
      getToken: () => ({ token: `push-${this.preferences.get('uuid')}` }),
      deleteToken: () => ({}),
    },
    Filesystem: {
      stat: ({ path = '' }) => {
        if (!this.documents?.has(path)) throw new Error('does not exist');
      },
      writeFile: ({ path = '', directory }) => {
        if (directory === 'DOCUMENTS' && !this.documents?.add(path)) throw new Error('permission denied');
        return { uri: `file:///${directory}/${path}` };
      },
    },
    Haptics: { notification: () => ({}), vibrate: () => ({}) },
    Keyboard: {
      setAccessoryBarVisible: () => ({}),
      setResizeMode: () => ({}),
      setScroll: () => ({}),
      setStyle: () => ({}),
    },
    NativeBiometric: {
      isAvailable: () => ({ strongBiometryIsAvailable: this.hasFingerprint, biometryType: 3 }),
      isDataSaved: () => ({ isSaved: this.secret !== null }),
      getSecureData: () => {
        if (!this.hasKey)
          throw Object.assign(new Error('Biometric crypto object unavailable'), { code: '0' });
        const code = this.refusals.shift();
        if (code) throw Object.assign(new Error('Authentication failed'), { code });
        return { value: this.secret };
      },
      setData: ({ value = '' }) => void (this.secret = value),
      deleteData: () => void (this.secret = null),
    },
    Preferences: {
      configure: () => ({}),
      migrate: () => ({ migrated: [], existing: [] }),
      get: ({ key = '' }) => ({ value: this.preferences.get(key) ?? null }),
      set: ({ key = '', value = '' }) => void this.preferences.set(key, value),
      remove: ({ key = '' }) => void this.preferences.delete(key),
    },
    PrivacyScreen: { enable: () => ({ success: true }) },
    Share: { share: ({ title }) => void (this.shared = title) },
  };

  /** The application lies at `site`; its back end, the same server, at `backEnd`. */
  constructor(
    private readonly context: BrowserContext,
    private readonly site: string,
    readonly backEnd: string,
  ) {}

  async start(): Promise<void> {
    await this.context.exposeBinding('toShell', ({ page }, call: string) =>
      this.answer(page, JSON.parse(call) as Call),
    );
    const at = (path: string) => (url: URL) => url.origin === this.site && url.pathname === path;
    await this.context.route(at('/'), async route => {
      const html = await (await route.fetch()).text();
      const script = `<script>${this.script()}</script>`;
      await route.fulfill({
        contentType: 'text/html',
        body: html.replace('<head>', () => `<head>${script}`),
      });
    });
    await this.context.route(at(READS), route => this.read(route));
    await this.context.route(
      url => url.origin !== this.site,
      route => {
        const leaves =
          route.request().isNavigationRequest() &&
          !this.allowNavigation.includes(new URL(route.request().url()).hostname);
        return leaves ? route.abort('aborted') : route.fallback();
      },
    );
    await this.context.route('**/chunk-*.js', route => this.configure(route));
  }

  /** Something has happened on the telephone: whoever listens hears of it. */
  async tell(pluginId: string, eventName: string, data: object): Promise<void> {
    for (const page of this.context.pages()) {
      for (const listener of this.listeners) {
        if (listener.pluginId !== pluginId || listener.options['eventName'] !== eventName) continue;
        await respond(page, { ...listener, success: true, data, save: true });
      }
    }
  }

  /** Android's back button: where nobody listens, the web view goes back. */
  async pressBack(page: Page): Promise<void> {
    const isHeard = this.listeners.some(({ options }) => options['eventName'] === 'backButton');
    if (isHeard) await this.tell('App', 'backButton', { canGoBack: true });
    else await page.goBack();
  }

  /** Another application is on the screen for a while, "05:00" for five minutes. */
  async leaveFor(time: string): Promise<void> {
    await this.tell('App', 'appStateChange', { isActive: false });
    await this.context.clock.fastForward(time);
    await this.tell('App', 'appStateChange', { isActive: true });
  }

  private script(): string {
    const headers = Object.entries(this.plugins).map(([name, methods]) => ({
      name,
      methods: ['addListener', 'removeListener', ...Object.keys(methods)].map(method => ({
        name: method,
        ...(method in methods && { rtype: 'promise' }),
      })),
    }));
    const platform =
      this.platform === 'android'
        ? `androidBridge = { postMessage: toShell };
          CapacitorHttpAndroidInterface = { isEnabled: () => true };
          CapacitorCookiesAndroidInterface = { isEnabled: () => true };`
        : `webkit = { messageHandlers: { bridge: { postMessage: call => toShell(JSON.stringify(call)) } } };
          CapacitorNativeConfig = { httpEnabled: true, cookiesEnabled: true };`;
    return `${platform}
      WEBVIEW_SERVER_URL = '${this.site}';
      Capacitor = { Plugins: {} };
      sessionStorage.backEndApiURI = '${this.backEnd}';
      ${BRIDGE}
      Capacitor.PluginHeaders = ${JSON.stringify(headers)};`;
  }

  private async answer(page: Page, call: Call): Promise<void> {
    const { pluginId, methodName, options } = call;
    if (methodName === 'addListener') {
      this.listeners.push(call);
    } else if (methodName === 'removeListener') {
      this.listeners = this.listeners.filter(({ callbackId }) => callbackId !== options['callbackId']);
    } else {
      const result = await Promise.resolve(options)
        .then(this.plugins[pluginId]?.[methodName])
        .then(
          data => ({ success: true, data: data ?? {} }),
          ({ message, code }: Error & { code?: string }) => ({ success: false, error: { message, code } }),
        );
      await respond(page, { ...call, ...result });
    }
  }

  private notifications() {
    return { receive: this.permission ?? (this.willAnswer ? 'prompt' : 'granted') };
  }

  /** The build holds the configuration of a telephone that opens no foreign page. */
  private async configure(route: Route): Promise<void> {
    if (!this.allowNavigation.length) return route.fallback();
    const response = await route.fetch();
    const script = await response.text();
    const hosts = JSON.stringify(this.allowNavigation);
    await route.fulfill({ response, body: script.replace('allowNavigation:[]', `allowNavigation:${hosts}`) });
  }

  /** An iPhone takes them for those of another site, and sends no cookie that is "strict". */
  private async read(route: Route): Promise<void> {
    const address = new URL(route.request().url()).searchParams.get('u')!;
    const cookies = (await this.context.cookies(this.site))
      .filter(({ sameSite }) => this.platform === 'android' || sameSite !== 'Strict')
      .map(({ name, value }) => `${name}=${value}`);
    const headers = { ...route.request().headers(), cookie: cookies.join('; ') };
    const answer = await route.fetch({ url: this.local(address), headers }).catch(() => null);
    // The page may have gone meanwhile.
    await (answer ? route.fulfill({ response: answer }) : route.abort()).catch(() => undefined);
  }

  /** The telephone keeps the session's cookie itself. Android calls a write without a type an empty form. */
  private async request({ url, method, headers, data, dataType }: HttpCall) {
    const form = dataType === 'formData' ? multipart(data as Field[]) : undefined;
    const answer = await this.context.request.fetch(this.local(url), {
      method,
      headers: {
        ...(this.platform === 'android' && { 'Content-Type': 'application/x-www-form-urlencoded' }),
        ...headers,
        ...form?.headers,
      },
      ...(data !== undefined && { data: form?.body ?? Buffer.from(data as string) }),
    });
    const text = await answer.text();
    const isJson = answer.headers()['content-type']?.includes('application/json');
    return {
      status: answer.status(),
      headers: answer.headers(),
      url,
      data: isJson ? this.parse(text) : text,
    };
  }

  /** Android takes the quotes off a text and leaves what is escaped in it. */
  private parse(json: string): unknown {
    return this.platform === 'android' && /^".*"$/.test(json) ? json.slice(1, -1) : JSON.parse(json);
  }

  private local(address: string): string {
    return address.replace(this.backEnd, this.site);
  }
}

/** Android's way: names are written with one byte a letter. */
function multipart(fields: readonly Field[]) {
  const boundary = 'a-form';
  const parts = fields.flatMap(({ type, key, value, fileName, contentType }) => {
    const isFile = type === 'base64File';
    const file = isFile ? `; filename="${fileName}"\r\nContent-Type: ${contentType}` : '';
    return [
      Buffer.from(`--${boundary}\r\nContent-Disposition: form-data; name="${key}"${file}\r\n\r\n`, 'latin1'),
      Buffer.from(value, isFile ? 'base64' : 'utf8'),
      Buffer.from('\r\n'),
    ];
  });
  return {
    headers: { 'Content-Type': `multipart/form-data; boundary=${boundary}` },
    body: Buffer.concat([...parts, Buffer.from(`--${boundary}--\r\n`)]),
  };
}

/** A page that has gone meanwhile hears nothing. */
async function respond(page: Page, result: object): Promise<void> {
  await page
    .evaluate(result => {
      const { Capacitor } = globalThis as unknown as { Capacitor: { fromNative(result: object): void } };
      Capacitor.fromNative(result);
    }, result)
    .catch(() => undefined);
}
