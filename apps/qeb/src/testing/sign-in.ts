import { PATHS } from '@zuv/models';

/** Sends one request to a local back end and gives the body of a good answer. */
export type Ask = (
  method: 'GET' | 'POST' | 'PUT' | 'DELETE',
  path: string,
  body?: object,
) => Promise<unknown>;

/** The main saver: plans of all families, alerts, a bonus to choose for. */
export const CAMILLE = '10000001';

/** Signs a saver in as the application does: the password is typed on a keypad whose digits are mixed. */
export async function signIn(ask: Ask, login = CAMILLE, uuid = `tests-${login}`): Promise<unknown> {
  const { id } = (await ask('GET', PATHS.virtualKeyboard)) as { id: string };
  const { digits } = (await ask('GET', `/local/keypads/${id}`)) as { digits: string };
  return ask('POST', `${PATHS.loginVirtualKeyboard}?mode=friendly`, {
    site: 'k9rw',
    username: login,
    password: Array.from('123456', digit => digits.indexOf(digit)).join(''),
    idKeyboard: id,
    uuid,
    platform: 'web',
    country: '',
    city: '',
  });
}
