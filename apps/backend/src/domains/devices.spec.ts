/*
 * Follows one saver through choosing codes by SMS, signing in with them and giving them up again.
 * The steps share one browser and build on each other, so their order matters.
 */
import { PATHS } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { visitor } from '../../testing/visit';

describe('codes by SMS as the second factor', () => {
  it('take the right code, are asked for at each sign-in, and leave a second factor on offer', async () => {
    const browser = await visitor();
    const signIn = async () => (await browser.signIn('10000067', '123456')).status;
    const choose = async (body: object) => (await browser.put(`${PATHS.devices}/DV-1001`, body)).status;
    await signIn();
    const { idEvenement: idEvt } = (
      await browser.post(PATHS.confirmOperation, { listOperations: ['LOGIN_SMS'] })
    ).body;

    expect(await choose({ type2FA: 'SMS', code: '000000', idEvt })).toBe(403);
    // Without a code the choice is refused just as with a wrong one, and the 200 further down
    // shows that these failures leave the confirmation usable.
    expect(await choose({ type2FA: 'SMS' })).toBe(403);
    expect(await choose({ type2FA: 'PIGEON' })).toBe(400);
    expect(await choose({ type2FA: 'SMS', code: '111111', idEvt })).toBe(200);
    // Telephones send a request twice.
    expect(await choose({ type2FA: 'SMS', code: '111111', idEvt })).toBe(200);
    expect(await signIn()).toBe(429);

    const saver = browser.run.everybody().find(({ individu }) => individu.login === '10000067')!;
    // Lifted directly in the run's data, since a saver who must have a second factor could not
    // choose NONE here.
    saver.individu.individuProfilDto!.flagObligation2fa = false;
    expect(await choose({ type2FA: 'NONE' })).toBe(200);
    expect(await signIn()).toBe(200);
    expect((await browser.get(PATHS.individu)).body.individuProfilDto.flagActivation2fa).toBe(true);
  });
});
