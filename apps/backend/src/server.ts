import { setTimeout as wait } from 'node:timers/promises';
import { constants } from 'node:zlib';
import compress from '@fastify/compress';
import cookie from '@fastify/cookie';
import multipart from '@fastify/multipart';
import fastify, { type FastifyInstance, type FastifyReply, type FastifyRequest } from 'fastify';
import { DOMAINS } from './domains';
import { isForeign } from './http/origin';
import { Refusal } from './http/refusal';
import { Routes } from './http/routes';
import { type Run, Runs } from './run/run';
import { readSettings, type Settings } from './run/settings';
import { pathMatches } from './run/switches';

declare module 'fastify' {
  interface FastifyInstance {
    runs: Runs;
  }
  interface FastifyRequest {
    run: Run;
  }
}

export interface BackEndOptions {
  settings?: Partial<Settings>;
  /** Serves the pages of the application on the same address: everything outside the three areas below. */
  site?: (app: FastifyInstance) => void | Promise<void>;
  /** Where to say which paths nobody answers. */
  log?: (line: string) => void;
}

/** What belongs to the back end; "/local/" are its test handles. */
const AREAS = ['/api/', '/public/', '/local/'];
const MAX_FILE = 10 * 1024 * 1024;
/** Pages and pictures that editors write, some of which savers open as they are. */
const OUTSIDE_CONTENT = /^\/public\/(external|resource)\//;
/** Gives such a page an origin of its own: a script in it would otherwise act with the saver's session. */
const SANDBOX = 'sandbox allow-popups allow-popups-to-escape-sandbox allow-downloads';

/** The local back end, not listening yet. Its savers live in memory and last until it stops. */
export async function createBackEnd({
  settings,
  site,
  log = console.warn,
}: BackEndOptions = {}): Promise<FastifyInstance> {
  if (process.env['NODE_ENV'] === 'production') {
    throw new Error(
      'The local back end has invented savers and known passwords: it never runs in production.',
    );
  }
  const allSettings = { ...readSettings(), ...settings };
  const runs = new Runs(allSettings);
  const app = fastify({
    // Reset links are long.
    routerOptions: { maxParamLength: 1000 },
    forceCloseConnections: true,
    // A web server on this machine says whether the saver's side is https.
    trustProxy: 'loopback',
    frameworkErrors: (error, request, reply) => void answerError(error, request, reply, log),
  });

  // The best Brotli level takes longer than it saves; files of the site are compressed when they are built.
  await app.register(compress, { brotliOptions: { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } } });
  await app.register(cookie);
  await app.register(multipart, { limits: { fileSize: MAX_FILE, files: 1 } });
  acceptEmptyBodies(app);
  acceptForms(app);
  app.setErrorHandler((error, request, reply) => answerError(error, request, reply, log));

  app.decorate('runs', runs);
  app.decorateRequest('run', null as unknown as Run);
  app.addHook('onRequest', async (request, reply) => {
    const path = pathOf(request);
    const name = request.headers['x-local-run'] ?? request.cookies['localRun'];
    request.run = runs.get(name?.toString() || undefined);
    // Files of the site can be made to fail too.
    if (!AREAS.some(area => path.startsWith(area))) return disturb(request, reply, path);
    if (path.startsWith('/api/')) reply.header('Cache-Control', 'no-store');
    if (allowOrigin(request, reply, allSettings.origins)) return reply.code(204).send();
    const isRead = ['GET', 'HEAD'].includes(request.method);
    if (!isRead && isForeign(request, allSettings.origins)) throw new Refusal(403);
    refuseEmptyValues(path);
    return path.startsWith('/local/') ? undefined : disturb(request, reply, path);
  });

  app.addHook('onSend', async (request, reply) => {
    // Safari leaves a sandboxed PDF blank.
    const isPdf = reply.getHeader('Content-Type') === 'application/pdf';
    if (OUTSIDE_CONTENT.test(pathOf(request)) && !isPdf) reply.header('Content-Security-Policy', SANDBOX);
  });

  const routes = new Routes(app);
  for (const register of DOMAINS) register(routes);
  for (const area of AREAS) {
    app.all(`${area}*`, request => {
      log(`not answered: ${request.method} ${pathOf(request)}`);
      throw new Refusal(501);
    });
  }
  if (site) await site(app);
  return app;
}

function pathOf(request: FastifyRequest): string {
  return request.url.split('?', 1)[0] ?? '';
}

/** PUT and POST without a body are sent with the JSON type by some clients. */
function acceptEmptyBodies(app: FastifyInstance): void {
  const parse = app.getDefaultJsonParser('error', 'error');
  app.removeContentTypeParser('application/json');
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (request, text, done) => {
    if (text === '') done(null, undefined);
    else void parse(request, text as string, done);
  });
}

/** The stand-ins of outside services have pages with forms. Android sends a write without a body as an empty one. */
function acceptForms(app: FastifyInstance): void {
  app.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    (request, text, done) => {
      if (text === '') done(null, undefined);
      else if (request.url.startsWith('/public/'))
        done(null, Object.fromEntries(new URLSearchParams(text as string)));
      else done(new Refusal(415));
    },
  );
}

/** A value left out of a path, or one that climbs out of it, would reach another resource. */
function refuseEmptyValues(path: string): void {
  for (const part of path.split('/').slice(1)) {
    let value: string;
    try {
      value = decodeURIComponent(part);
    } catch {
      throw new Refusal(400);
    }
    if (value === '' || value === '.' || value === '..') throw new Refusal(400);
  }
}

/** Tells pages of listed origins that they may read the answer. True for a preflight, which ends here. */
function allowOrigin(request: FastifyRequest, reply: FastifyReply, origins: readonly string[]): boolean {
  const { origin } = request.headers;
  reply.header('Vary', 'Origin');
  if (origin && origins.includes(origin)) {
    reply
      .header('Access-Control-Allow-Origin', origin)
      .header('Access-Control-Allow-Credentials', 'true')
      .header('Access-Control-Expose-Headers', 'X-secure-pwd')
      .header('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE')
      .header(
        'Access-Control-Allow-Headers',
        'X-vuxo-version, X-vuxo-authorization, Authorization, Cache-Control, Pragma, Content-Type, X-Local-Run',
      );
  }
  return request.method === 'OPTIONS';
}

/** The delays and failures that a test has asked for. */
async function disturb(request: FastifyRequest, reply: FastifyReply, path: string): Promise<unknown> {
  const { delays, failures } = request.run.switches;
  const delay = delays.find(one => pathMatches(one.path, path));
  if (delay) await wait(delay.ms);
  const failure = failures.find(
    one => pathMatches(one.path, path) && (!one.method || one.method === request.method) && one.times !== 0,
  );
  if (!failure) return undefined;
  if (failure.times !== undefined) failure.times--;
  if (failure.status === 0) {
    reply.hijack();
    request.raw.destroy();
    return reply;
  }
  return reply.code(failure.status).send(failure.body ?? new Refusal(failure.status).body);
}

function answerError(
  error: unknown,
  request: FastifyRequest,
  reply: FastifyReply,
  log: (line: string) => void,
): FastifyReply {
  let refusal = error instanceof Refusal ? error : null;
  if (!refusal) {
    const status = (error as { statusCode?: number }).statusCode ?? 500;
    if (status >= 500) {
      log(`failed: ${request.method} ${pathOf(request)}\n${error instanceof Error ? error.stack : error}`);
    }
    refusal = new Refusal(status);
  }
  return reply.code(refusal.status).type('application/json; charset=utf-8').send(refusal.body);
}
