/*
 * Starts a whole back end in memory, sets its switches, signs a saver in and returns short ways to
 * ask it as that saver. The cookie is shared by these helpers: each request reads it when it is
 * sent, so `become` changes who asks from the next request on, without a new back end or the loss
 * of what was done before.
 */
import { createBackEnd } from './server';
import { PERMISSIONS, SESSION_COOKIE, type Session } from './session';
import type { Switches } from './switches';

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

/** A back end for specs, on a fixed day, with somebody signed in. */
export async function visit(
  login = '10000001',
  { today = '2026-03-14', ...switches }: Partial<Switches> = {},
) {
  const app = await createBackEnd({ log: () => undefined });
  const run = app.runs.get();
  run.turn({ today, ...switches });

  const signIn = (who: string, more: Partial<Session> = {}) =>
    run.sessions.start({
      login: who,
      agentCloneur: false,
      permissions: PERMISSIONS,
      isSso: false,
      isSsoZere: false,
      isSsoTirvane: false,
      ...more,
    }).id;
  let cookie = signIn(login);

  const ask = async (method: Method, url: string, body?: object) => {
    const answer = await app.inject({
      method,
      url,
      cookies: { [SESSION_COOKIE]: cookie },
      ...(body && { payload: body }),
    });
    // Parsing waits for a JSON content type; a page, a file or an empty answer stays as it came.
    const isJson = answer.headers['content-type']?.toString().startsWith('application/json');
    return { status: answer.statusCode, headers: answer.headers, body: isJson ? answer.json() : answer.body };
  };
  return {
    app,
    run,
    ask,
    get: async (url: string) => (await ask('GET', url)).body,
    /** From now on somebody else asks, or an adviser with fewer rights. */
    become: (who: string, more?: Partial<Session>) => void (cookie = signIn(who, more)),
  };
}
