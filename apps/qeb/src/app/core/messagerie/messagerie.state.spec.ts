/*
 * Runs the messagerie actions through a store against a local back end. One case follows the
 * unread statuses and the hasNewHeaders flag as news is read; the other checks which requests go
 * out when the same item is opened repeatedly.
 */
import { TestBed } from '@angular/core/testing';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { SaverStores } from '../saver-stores';
import {
  MessageDetailsRequest,
  MessagesNewsRequest,
  MessagesSMBSentRequest,
  ReadNews,
} from './messagerie.action';
import type { MessagerieModel } from './messagerie.model';

describe('the news', () => {
  const backEnd = localBackEnd();
  const start = async (login: string) => {
    const saver = await saverStore(backEnd, login);
    await TestBed.inject(SaverStores).load('help');
    await saver.dispatch(new MessagesNewsRequest());
    const slice = () =>
      saver.store.selectSnapshot((state: { MessagerieState: MessagerieModel }) => state.MessagerieState);
    // Both helpers are functions, so each call reads the store afresh after a dispatch.
    return { ...saver, slice, statuses: () => slice().news.map(({ status }) => status) };
  };

  it('are all unread at first; reading one marks the older ones read at the next load', async () => {
    const { dispatch, slice, statuses } = await start('10000090');
    expect(statuses()).toEqual(['UNREAD', 'UNREAD', 'UNREAD']);
    // The list runs N-3, N-2, N-1. Reading N-2 moves the last-read date to its own, so the next
    // load leaves just N-3 unread.
    await dispatch(new ReadNews('N-2'));
    await dispatch(new MessagesNewsRequest());
    expect([statuses(), slice().hasNewHeaders]).toEqual([['UNREAD', 'READ', 'READ'], true]);
    await dispatch(new ReadNews('N-3'));
    expect(slice().hasNewHeaders).toBe(false);
  });

  it('load once until a box is loaded, and an old one moves no date', async () => {
    const { dispatch, slice, sent } = await start('10000001');
    const open = () => dispatch(new MessageDetailsRequest(slice().news[2]!));
    // Drops the requests made by start, so that the list below begins with the first opening.
    sent.length = 0;
    await open();
    await open();
    // Loading a box empties the held details. That is why the third opening of N-1 asks again,
    // while the second did not.
    await dispatch(new MessagesSMBSentRequest(2));
    await open();
    expect(sent).toEqual([
      'GET ./api/actualites/N-1',
      'GET ./api/messagerie/envoyes?page=2',
      'GET ./api/actualites/N-1',
    ]);
  });
});
