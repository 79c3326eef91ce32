import { firstValueFrom } from 'rxjs';
import { ajax } from 'rxjs/ajax';
import type { Switches } from '../../../backend/src/run/switches';
import { type Ask, signIn } from './sign-in';

/**
 * Lets the specs of a `describe` talk to a real local back end over HTTP; it is the site of their page, "." for short.
 * Each test gets savers of its own, as they are at the start.
 *
 *     const backEnd = localBackEnd();
 *     it('loads the plans', async () => {
 *       await backEnd.signIn();
 *       …
 */
export function localBackEnd() {
  beforeEach(() => void (document.cookie = `localRun=${crypto.randomUUID()}`));

  const ask: Ask = async (method, path, body) =>
    (await firstValueFrom(ajax({ url: path, method, body, headers: { 'Content-Type': 'application/json' } })))
      .response;
  return {
    ask,
    signIn: (login?: string) => signIn(ask, login),
    turn: async (switches: Partial<Switches>) => void (await ask('PUT', '/local/switches', switches)),
  };
}
