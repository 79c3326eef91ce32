/*
 * Checks that mailing an attestation model answers by its name, and that a refused name sends
 * nothing.
 */
import { PATHS } from '@zuv/models';
import { apiPath } from '@zuv/utils/api-path';
import { describe, expect, it } from 'vitest';
import { visit } from '../../testing/visit';

describe('the model of an attestation, by e-mail', () => {
  it.each([
    ['attest_mariage_pdf', 204, 1],
    ['unknown_pdf', 404, 0],
  ])('"%s" is answered %d', async (name, status, mails) => {
    const { ask, get } = await visit('10000001');
    expect((await ask('POST', apiPath(PATHS.attestationParMail, { name }))).status).toBe(status);
    const messages: { lien?: string }[] = await get('/local/messages?login=10000001');
    // Counts just the messages whose link ends with the name, so other mail to the saver doesn't
    // matter.
    expect(messages.filter(({ lien }) => lien?.endsWith(name))).toHaveLength(mails);
  });
});
