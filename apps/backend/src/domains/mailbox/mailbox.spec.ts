/*
 * Checks the mailbox, survey and news through their web addresses, as a saver or as an adviser who
 * acts in his place. Each test starts with its own visit and then relies on the seeded letters:
 * their identifiers, ages and read marks are written into the expectations. Changing the seeds can
 * therefore break these tests without any change to the routes.
 */
import { describe, expect, it } from 'vitest';
import { ADVISER_PERMISSIONS } from '../../run/session';
import { visit } from '../../../testing/visit';

const MESSAGES = '/api/messagerie/messages';
const ADVISER = { agentCloneur: true, permissions: ADVISER_PERMISSIONS };

describe('the mailbox', () => {
  it('gives the headers in pages, with the number of unread messages', async () => {
    const { get } = await visit();
    // The main saver has twelve received letters, so two are left for the second page.
    expect((await get('/api/messagerie/recus?page=2')).list).toHaveLength(2);
    expect(await get('/api/messagerie/nonLus')).toBe(1);
  });

  it('marks a message read when the saver opens it, and not when an adviser does', async () => {
    const { get, become } = await visit();
    const read = async () => (await get(`${MESSAGES}/R-10000001-1`))[0].emaildata.isRead;
    const alerts = async () => (await get('/api/alertes?codes=SMB_NON_LU')).alertes.length;
    become('10000001', ADVISER);
    // The adviser's reading comes first and must leave both the letter and the alert as they were.
    expect([await read(), await alerts()]).toEqual([false, 1]);
    become('10000001');
    // The first reading by the saver still answers false, because the answer shows the state
    // before it; the second answers true, and the alert has gone with the last unread letter.
    expect([await read(), await read(), await alerts()]).toEqual([false, true, 0]);
  });

  it('keeps what a saver types as text, until he deletes it', async () => {
    const { ask, get } = await visit();
    const sent = await ask('POST', MESSAGES, { subject: 'Retraits', categoryId: 2, content: 'a < b <b>c' });
    const { activityid, htmlcontent } = sent.body[0].emaildata;
    const first = async () => (await get('/api/messagerie/envoyes')).list[0].activityid;
    expect([htmlcontent, await first()]).toEqual(['a &lt; b &lt;b&gt;c', activityid]);
    await ask('DELETE', `${MESSAGES}/${activityid}`);
    expect(await first()).not.toBe(activityid);
  });

  // Each row is spread over a valid subject and text, so it names just what differs. The two ages,
  // 19 and 21 days, stand on either side of the time limit for a reply.
  it.each([
    ['a reply after 19 days', '10000090', { activityId: 'R-10000090-2' }, 200],
    ['a reply after 21 days', '10000090', { activityId: 'R-10000090-3' }, 409],
    ['a reply to a sent message', '10000001', { activityId: 'S-10000001-1' }, 409],
    ['a reply to somebody else’s message', '10000001', { activityId: 'R-10000090-2' }, 404],
    ['an unknown category', '10000001', { categoryId: 9 }, 400],
    ['a text of blanks', '10000001', { categoryId: 1, content: ' \n' }, 400],
  ])('answers %s', async (_, login, more, status) => {
    const { ask } = await visit(login);
    expect((await ask('POST', MESSAGES, { subject: 'Objet', content: 'Texte', ...more })).status).toBe(
      status,
    );
  });

  it.each([
    ['POST', MESSAGES],
    ['DELETE', `${MESSAGES}/R-10000001-1`],
    ['GET', '/api/enquetes/enCours'],
    ['POST', '/api/enquetes/reponses'],
  ] as const)('refuses %s %s to an adviser', async (method, url) => {
    const { ask, become } = await visit();
    become('10000001', ADVISER);
    // No body is sent, so the 403 also shows that the permission is checked before the input.
    expect((await ask(method, url)).status).toBe(403);
  });

  it('takes one complete set of answers to the survey of a message', async () => {
    const { ask } = await visit();
    const { id } = (await ask('POST', '/api/enquetes/reponses', { activityid: 'R-10000001-1' })).body;
    const statuses = [];
    // In turn: an answer missing, a mark beyond the scale, an empty answer that must not pass for
    // 0, a complete set, and a second complete set, which comes too late. The order counts, since
    // the fourth fills in the sheet.
    for (const choix of ['1', '1,6', ',4', '0,4', '1,5']) {
      statuses.push((await ask('PUT', `/api/enquetes/reponses/${id}`, { choix })).status);
    }
    expect(statuses).toEqual([422, 422, 422, 204, 409]);
  });

  it('remembers the last news that the saver has read', async () => {
    const { ask, run } = await visit();
    const [{ date }] = (await ask('GET', '/api/actualites')).body;
    const read = () => run.saver('10000001')?.individu.dtDerNewsLue ?? '';
    // The dates are compared as text; the newest news must be later than the date the saver starts
    // with.
    expect(date > read()).toBe(true);
    await ask('PUT', '/api/individu/derniereActualite', { date });
    expect(read()).toBe(date);
  });
});
