import type { Store, TypedSelector } from '@ngxs/store';
import type { EnteteMessage, Page } from '@zuv/models';
import { type Observable, switchMap, takeWhile } from 'rxjs';
import { MessagesSMBRequest, MessagesSMBSentRequest } from './messagerie.action';
import { MessagerieState } from './messagerie.state';

type Headers = Page<EnteteMessage>;

export const receivedPage = (store: Store, page: number) =>
  load(store, new MessagesSMBRequest(page), MessagerieState.smb);

export const sentPage = (store: Store, page: number) =>
  load(store, new MessagesSMBSentRequest(page), MessagerieState.sentSmb);

/** Fails with its request, and ends when the box is asked for another page. */
function load(store: Store, request: object, box: TypedSelector<Headers | undefined>): Observable<Headers> {
  return store.dispatch(request).pipe(
    switchMap(() => store.select(box)),
    takeWhile(headers => !!headers),
  );
}
