import { PATHS } from '@zuv/models';
import fastify from 'fastify';
import { beforeEach, describe, expect, it } from 'vitest';
import { DOMAINS } from '../domains';
import { Routes } from '../http/routes';
import { ADVISER_PERMISSIONS } from '../run/session';
import { type Method, visit } from '../../testing/visit';
import { OPERATION_KINDS, type OperationKind } from './codes';
import {
  ANYBODY,
  APART,
  CONFIRMED,
  HIS_OWN,
  OPEN,
  type Owner,
  type Request,
  SAVER_ONLY,
  WITH_A_RIGHT,
} from '../../testing/examples';

const CAMILLE = '10000001';
const COLLEAGUE = '10000011';
const EXAMPLES = { ...CONFIRMED, ...SAVER_ONLY, ...WITH_A_RIGHT, ...HIS_OWN };
const ROUTES = routeTable();

const { app, run, ask, get, become } = await visit();
beforeEach(() => {
  const { today } = run;
  run.reset();
  run.turn({ today });
});

describe('every route under "/api/"', () => {
  it('says in `examples.ts` who may use it, when it writes or takes an identifier', () => {
    const said = [...Object.keys(EXAMPLES), ...ANYBODY, ...APART, ...OPEN].filter(isSensitive);
    expect(said.sort()).toEqual(ROUTES.filter(isSensitive).sort());
  });

  it('is refused when nobody is signed in', async () => {
    const answered: string[] = [];
    for (const route of ROUTES) {
      const [method, path] = split(route);
      if ((await app.inject({ method, url: path.replace(/:\w+/g, 'x') })).statusCode !== 401)
        answered.push(route);
    }
    expect(answered.sort()).toEqual([...OPEN].sort());
  });
});

describe('an adviser is refused what the saver may', () => {
  it.each(Object.keys({ ...CONFIRMED, ...SAVER_ONLY }))('%s', async route => {
    const { login, request } = await example(route);
    become(login, { agentCloneur: true, permissions: ADVISER_PERMISSIONS });
    expect((await send(route, request)).status).toBe(403);
    become(login);
    await succeeds(route, request);
  });
});

describe('whoever lacks a right that advisers hold is refused', () => {
  it.each(Object.keys(WITH_A_RIGHT))('%s', async route => {
    const { login, request } = await example(route);
    become(login, { agentCloneur: true, permissions: [] });
    expect((await send(route, request)).status).toBe(403);
    become(login, { agentCloneur: true, permissions: ADVISER_PERMISSIONS });
    await succeeds(route, request);
  });
});

describe('a request passes only with a code that is right, the saver’s own and unused', () => {
  it.each(Object.keys(CONFIRMED))('%s', async route => {
    become(COLLEAGUE);
    const foreign = await newCode();
    const { request } = await example(route);
    const spent = await newCode();
    // A change of address, or of account for its own example: neither stands in the way of the request.
    const other = route.endsWith('/adresse') ? 'PUT /api/individu/iban' : 'PUT /api/individu/adresse';
    await succeeds(other, { body: CONFIRMED[other]?.body }, spent);

    const kind = CONFIRMED[route]!.kind;
    const forAnother = await newCode(OPERATION_KINDS.filter(one => one !== kind));
    for (const code of [{}, { ...(await newCode()), code: '000000' }, foreign, spent, forAnother]) {
      expect((await send(route, request, code)).status, JSON.stringify(code)).toBe(403);
    }
    await succeeds(route, request, await newCode([kind]));
  });
});

describe('a request that comes twice is recorded once, and gets the first answer', () => {
  const others = [
    'POST /api/transfertsEntrants',
    'POST /api/rachats/contrats/:idContrat/:numAffilie',
    'POST /api/individu/per/:idContrat/:numAffilie/rente',
    'PUT /api/enquetes/reponses/:id',
  ];
  it.each([...Object.keys(CONFIRMED), ...others])('%s', async route => {
    const { request } = await example(route);
    const code = await newCode();
    const first = await succeeds(route, request, code);
    expect(await succeeds(route, request, code)).toEqual(first);
  });
});

describe('another saver gets nowhere with the identifier of a record', () => {
  const naming = Object.keys(EXAMPLES).filter(route => route.includes(':') || EXAMPLES[route]?.names);
  it.each(naming)('%s', async route => {
    const { login, request } = await example(route);
    become(EXAMPLES[route]?.stranger ?? COLLEAGUE);
    // A line of an order that names no plan of his may be refused as a line.
    expect(route.includes(':') ? [404] : [404, 422]).toContain((await send(route, request)).status);
    become(login);
    await succeeds(route, request);
  });
});

/** As the server registers them: "DELETE /api/operation/:idOpeInd". */
function routeTable(): string[] {
  const table: string[] = [];
  const server = fastify({ exposeHeadRoutes: false });
  server.addHook('onRoute', ({ method, url }) => void table.push(`${String(method)} ${url}`));
  for (const register of DOMAINS) register(new Routes(server));
  return table.filter(route => route.includes(' /api/'));
}

function isSensitive(route: string): boolean {
  return !route.startsWith('GET') || route.includes(':');
}

function split(route: string) {
  return route.split(' ') as [Method, string];
}

/** Signs the example's saver in, and makes what its request needs. */
async function example(route: string) {
  const login = EXAMPLES[route]?.login ?? CAMILLE;
  become(login);
  return { login, request: await requestOf(route) };
}

async function requestOf(route: string): Promise<Request> {
  const first: Owner['first'] = async (other, more) => {
    const request = await requestOf(other);
    return succeeds(other, more ? { ...request, body: { ...request.body, ...more } } : request);
  };
  return { ...EXAMPLES[route], ...(await EXAMPLES[route]?.prepare?.({ ask, get, first })) };
}

async function newCode(listOperations: readonly OperationKind[] = OPERATION_KINDS): Promise<object> {
  const { idEvenement } = (await ask('POST', PATHS.confirmOperation, { listOperations })).body;
  return { code: run.settings.code, codeVerify: idEvenement, idEvt: idEvenement };
}

/** With a good code of whoever is signed in, where the route takes one and no other is given. */
async function send(route: string, { ids = [], query, body }: Request, code?: object) {
  const [method, path] = split(route);
  const values = [...ids];
  const url = path.replace(/:\w+/g, () => values.shift() ?? '') + (query ? `?${query}` : '');
  return ask(method, url, route in CONFIRMED ? { ...body, ...(code ?? (await newCode())) } : body);
}

async function succeeds(route: string, request: Request, code?: object) {
  const { status, body } = await send(route, request, code);
  expect(status, `${route}: ${JSON.stringify(body)}`).toBeLessThan(300);
  return body;
}
