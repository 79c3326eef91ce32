import { PATHS } from '@zuv/models';
import type { FastifyInstance } from 'fastify';
import { OPERATION_KINDS } from '../src/access/codes';
import { createBackEnd } from '../src/server';
import { PERMISSIONS, SESSION_COOKIE, type Session } from '../src/run/session';
import type { Switches } from '../src/run/switches';

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

// What an answer holds is for each spec to say.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type Answer = Promise<{ status: number; headers: Record<string, unknown>; body: any }>;

/** Asks for one code that confirms whatever needs one. */
export const ANY_OPERATION = { canal: 'WEBSAL', listOperations: OPERATION_KINDS };

export type Visitor = Awaited<ReturnType<typeof visitor>>;

/** A browser that keeps its session cookie, with nobody signed in; it brings a back end on a fixed day. */
export async function visitor(app?: FastifyInstance) {
  const backEnd = app ?? (await createBackEnd({ log: () => undefined }));
  const run = backEnd.runs.get();
  if (!app) run.turn({ today: '2026-03-14' });

  const ask = async (method: Method, url: string, payload?: object, headers = {}): Answer => {
    if (payload instanceof FormData) {
      // As browsers send a form.
      const request = new Request('http://localhost', { method: 'POST', body: payload });
      const type = { 'content-type': request.headers.get('content-type') ?? '' };
      return ask(method, url, Buffer.from(await request.arrayBuffer()), type);
    }
    const answer = await backEnd.inject({
      method,
      url,
      headers,
      cookies: { [SESSION_COOKIE]: browser.cookie },
      ...(payload && { payload }),
    });
    browser.lastCookie = answer.cookies.find(({ name }) => name === SESSION_COOKIE);
    browser.cookie = browser.lastCookie?.value ?? browser.cookie;
    const isJson = answer.headers['content-type']?.toString().startsWith('application/json');
    return { status: answer.statusCode, headers: answer.headers, body: isJson ? answer.json() : answer.body };
  };

  const browser = {
    app: backEnd,
    run,
    ask,
    cookie: '',
    /** As the last answer set it. */
    lastCookie: undefined as { value: string } | undefined,
    get: (url: string, headers?: object) => ask('GET', url, undefined, headers),
    post: (url: string, body?: object, headers?: object) => ask('POST', url, body, headers),
    put: (url: string, body?: object) => ask('PUT', url, body),
    delete: (url: string) => ask('DELETE', url),
    /** Presses the keys of a new keypad. */
    async type(digits: string) {
      const { id } = (await ask('GET', '/public/virtualKeyboard')).body;
      const order: string = (await ask('GET', `/local/keypads/${id}`)).body.digits;
      return { idKeyboard: id as string, password: [...digits].map(digit => order.indexOf(digit)).join('') };
    },
    async signIn(username: string, digits: string, more: object = {}) {
      const typed = await browser.type(digits);
      const body = { site: 'k9rw', username, ...typed, uuid: 'new', platform: 'web', ...more };
      return ask('POST', '/public/login/virtualKeyboard?mode=friendly', body);
    },
    /** Sends a form; its status. */
    send: async (url: string, form: FormData) => (await ask('POST', url, form)).status,
    isSignedIn: async (): Promise<boolean> => (await ask('GET', '/api/session')).body.isAuthenticated,
  };
  return browser;
}

/** A back end with somebody signed in from the start. */
export async function visit(login = '10000001', switches: Partial<Switches> = {}) {
  const browser = await visitor();
  const { app, run, ask, type } = browser;
  run.turn(switches);

  const become = (who: string, more: Partial<Session> = {}) => {
    browser.cookie = run.sessions.start({
      login: who,
      agentCloneur: false,
      permissions: PERMISSIONS,
      isSso: false,
      isSsoZere: false,
      isSsoTirvane: false,
      ...more,
    }).id;
  };
  become(login);
  return {
    app,
    run,
    ask,
    type,
    get: async (url: string) => (await ask('GET', url)).body,
    /** A new batch with a PDF for each of these packs. */
    async batch(...packIds: string[]): Promise<string> {
      const { body: id } = await ask('POST', PATHS.lotUpload);
      for (const packId of packIds) {
        const form = new FormData();
        form.append('file', new Blob(['%PDF-1.4']), 'justificatif.pdf');
        form.append('packId', packId);
        await browser.send(PATHS.telecharger.replace(':lotUpload', id), form);
      }
      return id;
    },
    /** From now on somebody else asks, or an adviser with fewer rights. */
    become,
  };
}
