import { inject, Injectable } from '@angular/core';
import { Store, type TypedSelector } from '@ngxs/store';
import { filter, map, type Observable, switchMap, tap, throwIfEmpty } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import { SmbService } from '../egain/smb/smb.service';
import { Downloads } from './downloads';
import { AttachmentUrlRequest, MessageDetailsRequest, MessagesNewsRequest } from './messagerie.action';
import { type MessageDetail, type MessageHeader, MessageType } from './messagerie.model';
import { MessagerieService } from './messagerie.service';
import { MessagerieState } from './messagerie.state';

/** News and received messages. A stream fails when what it should give can't be loaded. */
@Injectable()
export class MessagerieProviderImpl {
  private readonly store = inject(Store);
  private readonly app = inject(APP_PROVIDER);
  private readonly downloads = inject(Downloads);
  private readonly service = inject(MessagerieService);
  private readonly smb = inject(SmbService);

  /** Newest first; an item that is opened comes again as read. */
  getNews(): Observable<MessageHeader[]> {
    return this.store
      .dispatch(new MessagesNewsRequest())
      .pipe(switchMap(() => this.store.select(MessagerieState.news)));
  }

  headersPending(): Observable<boolean> {
    return this.store.select(MessagerieState.headersPending);
  }

  /** Opening a message marks it read. */
  getDetails(message: MessageHeader): Observable<MessageDetail> {
    return this.held(new MessageDetailsRequest(message), MessagerieState.getDetails(message.id));
  }

  /** Hands an attachment to the saver, or tells him that it did not load. */
  openAttachment(message: MessageHeader, attachmentId: string): void {
    const { id, type, boite = '' } = message;
    // A load of the mailbox may have emptied the cache since the message was opened.
    const opening = this.getDetails(message).pipe(
      switchMap(({ attachments }) => {
        if (type === MessageType.NEWS) {
          const address = MessagerieState.getAttachmentUrl(id, attachmentId);
          return this.held(new AttachmentUrlRequest(id, attachmentId), address).pipe(
            tap(url => this.app.navigateExternal(url)),
          );
        }
        // A private file needs the session, which the browser of a phone doesn't have.
        const name = attachments.find(one => one.id === attachmentId)?.name ?? attachmentId;
        return this.downloads.save(
          name,
          this.smb.getAttachmentFile({ activityId: id, smb: boite }, attachmentId),
        );
      }),
    );
    this.downloads.start(opening);
  }

  /** The same for a document that a link of a news item names. */
  getDocumentAttache(fileName: string, _context: 'news'): void {
    this.downloads.start(this.downloads.save(fileName, this.service.getDocument(fileName)));
  }

  /** What is in the cache brings no success action, and a failure only a record: the cache tells. */
  private held<T>(request: object, selector: TypedSelector<T | undefined>): Observable<T> {
    return this.store.dispatch(request).pipe(
      map(() => this.store.selectSnapshot(selector)),
      filter(Boolean),
      throwIfEmpty(),
    );
  }
}
