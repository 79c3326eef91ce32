import { afterEach, describe, expect, it, vi } from 'vitest';
import { createBackEnd } from './server';
import { visit } from '../testing/visit';

afterEach(() => vi.unstubAllEnvs());

describe('the local back end', () => {
  it('does not start in production', async () => {
    vi.stubEnv('NODE_ENV', 'production');
    await expect(createBackEnd()).rejects.toThrow('never runs in production');
  });

  it.each([
    '/api/fonds/',
    '/api/fonds/..%2Fx/..',
    '/api/fonds/%2e%2E',
    '/api/fonds/.',
    '/api//fonds',
    '/api/fonds/%zz',
  ])('refuses %s, which could reach another resource', async url => {
    const { ask } = await visit();
    expect(await ask('GET', url)).toMatchObject({ status: 400, body: { code: 400 } });
  });

  it('says which path nobody answers', async () => {
    const lines: string[] = [];
    const app = await createBackEnd({ log: line => lines.push(line) });
    expect((await app.inject('/api/nowhere?secret=1')).statusCode).toBe(501);
    expect(lines).toEqual(['not answered: GET /api/nowhere']);
  });

  it('ends a session 15 minutes after its last request', async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const { get } = await visit();
    vi.advanceTimersByTime(14 * 60_000);
    expect(await get('/api/session')).toMatchObject({ isAuthenticated: true });
    vi.advanceTimersByTime(14 * 60_000);
    expect(await get('/api/session')).toMatchObject({ isAuthenticated: true });
    vi.advanceTimersByTime(15 * 60_000);
    expect(await get('/api/session')).toEqual({ isAuthenticated: false });
    vi.useRealTimers();
  });

  it('lets only listed origins read with credentials', async () => {
    const { app } = await visit();
    const from = async (origin: string) =>
      (await app.inject({ method: 'OPTIONS', url: '/api/session', headers: { origin } })).headers[
        'access-control-allow-origin'
      ];
    expect(await from('http://localhost:4200')).toBe('http://localhost:4200');
    expect(await from('https://elsewhere.example')).toBeUndefined();
  });

  it.each([
    ['http://localhost:4300', 204],
    ['capacitor://localhost', 204],
    ['http://localhost:9999', 403],
    ['null', 403],
  ])('answers a write from a page of %s with %i', async (origin, status) => {
    const { ask } = await visit();
    const answer = await ask('PUT', '/api/individu/cgu', undefined, { origin, host: 'localhost:4300' });
    expect(answer.status).toBe(status);
  });

  it.each([
    ['a picture in an article', { 'sec-fetch-dest': 'image' }, 403],
    ['another site', { origin: 'https://elsewhere.example' }, 403],
    ['another site that sends no origin', { 'sec-fetch-mode': 'no-cors' }, 403],
    ['a listed site', { origin: 'http://localhost:4200', 'sec-fetch-mode': 'cors' }, 200],
    ['a phone’s shell', {}, 200],
  ])('answers a sign-on by %s with %o: %i', async (_who, headers, status) => {
    const { ask } = await visit();
    expect((await ask('GET', '/public/sso/sso-10000001', undefined, headers)).status).toBe(status);
  });

  it.each([
    ['/public/external/securite', /^sandbox /],
    ['/public/resource/alertes/epargne.svg', /^sandbox /],
    ['/public/resource/pdf/releve.pdf', undefined],
  ])('keeps a script in outside content away from the session: %s', async (url, policy) => {
    const { app } = await visit();
    const { statusCode, headers } = await app.inject(url);
    expect(statusCode).toBe(200);
    expect(headers['content-security-policy']).toEqual(policy && expect.stringMatching(policy));
  });

  it('fails as often as a test asks, in its own run only', async () => {
    const { app } = await visit();
    const ask = async (run: string) =>
      (await app.inject({ url: '/api/session', headers: { 'x-local-run': run } })).statusCode;
    await app.inject({
      method: 'PUT',
      url: '/local/switches',
      headers: { 'x-local-run': 'a' },
      payload: { failures: [{ path: '/api/sess*', status: 503, times: 1 }] },
    });
    expect([await ask('b'), await ask('a'), await ask('a')]).toEqual([200, 503, 200]);
  });
});
