/*
 * Turns the mailbox's store actions into observables that pages can subscribe to. Most methods
 * hand a request action and its success action to requests.ask() and pass on the result, sometimes
 * reduced to its payload. The unread count works otherwise: it is read from the store's state,
 * where null means that the count failed and thereby closes the mailbox. Sending has a follow-up
 * of its own, a reload of the saver's record.
 */
import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import type { MessageSmb, PieceMessage, ReponseMessage } from '@zuv/models';
import { filter, map, type Observable, of, tap } from 'rxjs';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import {
  CreateReponseEnqueteRequest,
  CreateReponseEnqueteSuccess,
  DeleteMessageRequest,
  DeleteMessageSuccess,
  GetEnqueteEnCoursRequest,
  GetEnqueteEnCoursSuccess,
  GetEnqueteRequest,
  GetEnqueteSuccess,
  GetMessageAttachmentsRequest,
  GetMessageAttachmentsSuccess,
  GetMessageCategoriesRequest,
  GetMessageCategoriesSuccess,
  GetMessageRequest,
  GetMessageSuccess,
  GetSmbUnreadCountRequest,
  SendMessageRequest,
  SendMessageSuccess,
  UpdateChoixEnqueteRequest,
  UpdateChoixEnqueteSuccess,
} from '../../core/egain/smb/smb.action';
import { SmbService } from '../../core/egain/smb/smb.service';
import { SmbState } from '../../core/egain/smb/smb.state';
import { IndividuRequest } from '../../core/individu/record.action';
import { Downloads } from '../../core/messagerie/downloads';
import { Requests } from '../../core/store/requests';
import type { NewMessageData } from '../help.model';

/** The part of the help's facade that serves the secure mailbox and its survey. */
export abstract class HelpMailbox {
  protected readonly store = inject(Store);
  protected readonly requests = inject(Requests);
  protected readonly config = inject(CONFIG_PROVIDER);
  private readonly downloads = inject(Downloads);
  private readonly service = inject(SmbService);

  /** Every edition has a mailbox. */
  isSmbAffiche(): Observable<boolean> {
    return of(true);
  }

  /** False while the mailbox doesn't tell its unread count. */
  isMailBoxEnabled(): Observable<boolean> {
    // Null alone closes it. A count of 0, or one that hasn't come yet and is undefined, leaves the
    // mailbox enabled.
    return this.store.select(SmbState.unreadCount).pipe(map(count => count !== null));
  }

  /**
   * The request goes out on each call, not on subscription, so calling it again refreshes the
   * count for earlier subscribers too. Null and undefined are filtered out: after a failure the
   * stream stays silent until a number comes, and 0 does pass.
   */
  getUnreadMessageCount(): Observable<number> {
    this.store.dispatch(new GetSmbUnreadCountRequest());
    return this.store.select(SmbState.unreadCount).pipe(filter(count => typeof count === 'number'));
  }

  loadMessage(activityId: string, smb: string): Observable<ReponseMessage> {
    // When two loads overlap, the earlier one completes without a value, so a caller that needs
    // one must allow for an empty stream.
    return this.requests
      .ask(new GetMessageRequest({ activityId, smb }), GetMessageSuccess)
      .pipe(map(({ payload }) => payload));
  }

  loadMessageAttachements(activityId: string, smb: string): Observable<GetMessageAttachmentsSuccess> {
    return this.requests.ask(
      new GetMessageAttachmentsRequest({ activityId, smb }),
      GetMessageAttachmentsSuccess,
    );
  }

  /** Hands the file to the saver, or tells him that it did not load. */
  downloadDocument(activityId: string, smb: string, { id, fileName }: PieceMessage): void {
    // save() pairs the name to give the file with the request for its content; start() takes
    // charge of the outcome, so the caller gets nothing to subscribe to.
    this.downloads.start(
      this.downloads.save(fileName, this.service.getAttachmentFile({ activityId, smb }, id)),
    );
  }

  loadMessagesCategories(): Observable<NewMessageData> {
    // The null email tells the writing dialog that this is a new message and not a reply.
    return this.requests
      .ask(new GetMessageCategoriesRequest(), GetMessageCategoriesSuccess)
      .pipe(map(({ payload }) => ({ email: null, categories: payload })));
  }

  /** Answers once the message is sent and its acknowledgement has ended, well or not. */
  sendNewMessage(
    subject: string,
    categoryId: number | null,
    content: string,
    smb: string | null,
    activityId: string | null,
    byPassHTML: boolean,
  ): Observable<unknown> {
    // The order is message, acknowledgement, then record. The reload sits in a tap behind the
    // success, so a message that wasn't sent doesn't trigger it, and the caller isn't kept waiting
    // for the reload or told of its failure.
    const request = new SendMessageRequest({ activityId, smb, content, subject, categoryId, byPassHTML });
    // The success action ends after the acknowledgement that it starts.
    return this.requests
      .ask(request, SendMessageSuccess)
      .pipe(tap(() => this.tryDispatch(new IndividuRequest(true))));
  }

  deleteMessage(activityId: string, smb: string): Observable<unknown> {
    // Unlike sending, this doesn't reload the record. The caller has to refresh its own list.
    return this.requests.ask(new DeleteMessageRequest({ activityId, smb }), DeleteMessageSuccess);
  }

  loadEnqueteEnCours(): Observable<GetEnqueteEnCoursSuccess> {
    return this.requests.ask(new GetEnqueteEnCoursRequest(), GetEnqueteEnCoursSuccess);
  }

  createReponseEnquete({
    activityid,
    boite,
    customAttribute,
  }: MessageSmb): Observable<CreateReponseEnqueteSuccess> {
    // Only these three values of the message are passed on. One without customAttribute, or
    // without an equipe in it, sends an empty text.
    const request = new CreateReponseEnqueteRequest({
      activityid,
      boite,
      equipe: customAttribute?.equipe ?? '',
    });
    return this.requests.ask(request, CreateReponseEnqueteSuccess);
  }

  loadEnquete(nomEnquete: string): Observable<GetEnqueteSuccess> {
    return this.requests.ask(new GetEnqueteRequest(nomEnquete, this.config.idTc ?? ''), GetEnqueteSuccess);
  }

  updateChoixEnquete(idReponse: string, choix: readonly number[]): Observable<unknown> {
    // The choices travel as one text: [2, 5] becomes 2,5 and an empty list becomes an empty text.
    return this.requests.ask(
      new UpdateChoixEnqueteRequest(idReponse, choix.join(',')),
      UpdateChoixEnqueteSuccess,
    );
  }

  /** For what a page can do without: its failure is told to nobody. */
  protected tryDispatch(action: object): void {
    // The empty handler takes the error, which would otherwise be reported as unhandled. Don't use
    // it where the saver waits for the result.
    this.store.dispatch(action).subscribe({ error: () => undefined });
  }
}
