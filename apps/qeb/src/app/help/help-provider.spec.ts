/*
 * Runs the help's facade against a local back end and checks what the pages rely on: which answers
 * arrive, which requests go out and in what order, and how failures surface. Each test calls
 * start(), which builds a saver's store and then creates HelpModule's injector on top of it, so
 * the facade comes with the module's own providers. Tests change the back end's behaviour through
 * turn(), and read the outcome from the facade's streams or from the actions and errors recorded
 * beside the store.
 */
import { createNgModule, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, lastValueFrom } from 'rxjs';
import { localBackEnd } from '../../testing/local-back-end';
import { saverStore } from '../../testing/saver-store';
import { GenerateEvtSmbRequest } from '../core/egain/smb/smb.action';
import { HelpModule } from './help.module';
import { HELP_PROVIDER } from './help.provider';

describe('the facade of the help', () => {
  // One back end serves the whole suite, while the store and the facade are built anew in each
  // test.
  const backEnd = localBackEnd();
  const start = async () => {
    const saver = await saverStore(backEnd);
    const help = createNgModule(HelpModule, TestBed.inject(EnvironmentInjector)).injector.get(HELP_PROVIDER);
    return { ...saver, help };
  };

  it('answers only the last of two requests for articles, and for messages', async () => {
    const { help } = await start();
    // The requests overlap on purpose. The earlier of each pair completes without a value, and
    // lastValueFrom would reject on that without a defaultValue; the null in the answers stands
    // for it.
    const answers = await Promise.all([
      lastValueFrom(help.getArticlesByTopicId('placements', '1001'), { defaultValue: null }),
      lastValueFrom(help.getArticlesByTopicId('fiscalite', '1001')),
      lastValueFrom(help.loadMessage('R-10000001-1', 'K9RW'), { defaultValue: null }),
      lastValueFrom(help.loadMessage('R-10000001-2', 'K9RW')),
    ]);
    expect(answers).toMatchObject([
      null,
      [{ id: '2007' }],
      null,
      [{ emaildata: { activityid: 'R-10000001-2' } }],
    ]);
  });

  it('finds an article by a number too, and fails for an unknown one', async () => {
    const { help } = await start();
    expect(await firstValueFrom(help.loadArticle(2005, '1001'))).toMatchObject({ id: '2005' });
    await expect(firstValueFrom(help.loadArticle('9', '1001'))).rejects.toMatchObject({ status: 404 });
  });

  it('acknowledges a sent message, then reloads the record; a failed acknowledgement is only recorded', async () => {
    const { help, done, sent, errorOf } = await start();
    // The two nulls are smb and activityId: this message answers no other one.
    const send = () => firstValueFrom(help.sendNewMessage('Retraits', 2, 'Bonjour', null, null, true));
    await send();
    expect(sent).toEqual([
      'POST ./api/messagerie/messages',
      'POST ./api/individu/evenements/EVT-EGAIN-AR-SMB',
      'GET ./api/individu',
    ]);
    // The sent message's own id, which starts with S-, travels as the former value of the event.
    expect(done.find(action => action instanceof GenerateEvtSmbRequest)?.body.listeBnEvtDetail).toEqual([
      { donnee: 'ID_ACTIVITE', valeurAvant: expect.stringMatching(/^S-/), valeurApres: '' },
    ]);

    // Only the acknowledgement fails here. The second send() must still resolve, or the test stops
    // before it looks at the recorded error.
    await backEnd.turn({ failures: [{ path: '/api/individu/evenements/*', status: 500 }] });
    await send();
    expect(errorOf('SmbAcknowledgementError')).toMatchObject({ status: 500 });
  });

  it('has no portal while the knowledge base is closed, but keeps it when only the popular questions fail', async () => {
    const { help } = await start();
    await backEnd.turn({ failures: [{ path: '/api/kb/*', status: 503 }] });
    await expect(firstValueFrom(help.getPortailId('zuv'))).rejects.toThrow();
    // Narrows the failure to one path, so the portal answers again while its popular questions
    // don't.
    await backEnd.turn({ failures: [{ path: '/api/kb/1001/populaires', status: 503 }] });
    expect(await firstValueFrom(help.getPortailId('zuv'))).toBe('1001');
    await expect(firstValueFrom(help.loadPopularQuestions('1001'))).rejects.toThrow();
  });

  it('closes the mailbox while its unread count fails', async () => {
    const { help, errorOf } = await start();
    // With times: 1 the first count fails and the next one succeeds, which lets the mailbox reopen
    // below.
    await backEnd.turn({ failures: [{ path: '/api/messagerie/nonLus', status: 503, times: 1 }] });
    // Nobody subscribes: the call alone sends the request.
    help.getUnreadMessageCount();
    await vi.waitFor(() => expect(errorOf('UnreadCountServiceError')).toMatchObject({ status: 503 }), 20_000);
    expect(await firstValueFrom(help.isMailBoxEnabled())).toBe(false);
    // Asks a second time. The stream skips the null left by the failure and waits for the number.
    expect(await firstValueFrom(help.getUnreadMessageCount())).toBe(1);
    expect(await firstValueFrom(help.isMailBoxEnabled())).toBe(true);
  });
});
