/*
 * Holds the news, one page each of received and sent messages, and the details opened so far.
 * Request actions call MessagerieService and pass the answer to a success action, which writes it
 * to the state; failures of details and attachment addresses become AddZuvError. Whether a news
 * item is unread is worked out here, by comparing its date with dtDerNewsLue in the saver's
 * record, so that record has to be loaded before the news is stored. Opening a message also
 * dispatches ReadNews, which moves that date forward.
 */
import { inject, Injectable } from '@angular/core';
import { Action, createSelector, Selector, State, type StateContext, Store } from '@ngxs/store';
import { catchError, EMPTY, map, mergeMap, tap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { AddZuvError, toZuvError } from '../error-handler/zuv-error';
import { IndividuState } from '../individu/individu.state';
import { IndividuRequest } from '../individu/record.action';
import { whilePending } from '../store/while-pending';
import {
  AttachmentUrlError,
  AttachmentUrlRequest,
  AttachmentUrlSuccess,
  MessageDetailsError,
  MessageDetailsRequest,
  MessageDetailsSuccess,
  MessagesNewsRequest,
  MessagesNewsSuccess,
  MessagesSMBRequest,
  MessagesSMBSentRequest,
  MessagesSMBSentSuccess,
  MessagesSMBSuccess,
  ReadNews,
} from './messagerie.action';
import {
  ErrorMessagerieEnum,
  type MessageDetail,
  type MessageHeader,
  type MessagerieModel,
  MessageStatus,
  MessageType,
  newestFirst,
  RECEIVED_TYPE,
  SENT_TYPE,
} from './messagerie.model';
import { MessagerieService } from './messagerie.service';

const INITIAL_STATE: MessagerieModel = { news: [], hasNewHeaders: false, details: [], pending: false };

/** For a saver who has read no news: in milliseconds, before all of them. */
const NEVER = 1970;

type Context = StateContext<MessagerieModel>;

/** The news, the lists of the secure mailbox, and what was opened of them. */
@State<MessagerieModel>({ name: 'MessagerieState', defaults: INITIAL_STATE })
@Injectable()
export class MessagerieState {
  private readonly service = inject(MessagerieService);
  private readonly store = inject(Store);

  @Selector()
  static news({ news }: MessagerieModel): MessageHeader[] {
    return news;
  }

  /**
   * Undefined until a page has arrived, and again from the moment another page is asked for.
   */
  @Selector()
  static smb({ smb }: MessagerieModel): MessagerieModel['smb'] {
    return smb;
  }

  @Selector()
  static sentSmb({ sentSmb }: MessagerieModel): MessagerieModel['sentSmb'] {
    return sentSmb;
  }

  @Selector()
  static headersPending({ pending }: MessagerieModel): boolean {
    return pending;
  }

  static getDetails(messageId: string) {
    // Every call builds a new selector with its own memoization, so keep the returned one rather
    // than calling this again for each read.
    return createSelector([MessagerieState], (model: MessagerieModel) => detailOf(model, messageId));
  }

  static getAttachmentUrl(messageId: string, attachmentId: string) {
    return createSelector([MessagerieState], (model: MessagerieModel) =>
      urlOf(model, messageId, attachmentId),
    );
  }

  // Lists

  @Action(MessagesNewsRequest)
  messagesnewsRequest(ctx: Context) {
    return whilePending(
      ctx,
      this.service.getHeadersNews().pipe(mergeMap(news => ctx.dispatch(new MessagesNewsSuccess(news)))),
    );
  }

  @Action(MessagesNewsSuccess)
  messagesnewsSuccess(ctx: Context, { payload }: MessagesNewsSuccess) {
    // The record comes first because isNew reads the last-read date from it. Without that date,
    // every item with a readable date after 1970 would count as unread.
    return ctx.dispatch(new IndividuRequest()).pipe(
      tap(() => {
        // Type and status follow the spread, so they win over fields of the same name in the
        // payload. The status is fixed at this moment: a later change of the last-read date shows
        // at the next load.
        const news = payload.map(one => ({
          ...one,
          type: MessageType.NEWS,
          status: this.isNew(one.date) ? MessageStatus.UNREAD : MessageStatus.READ,
        }));
        ctx.patchState({ news: newestFirst(news), hasNewHeaders: news.some(isUnread), pending: false });
      }),
    );
  }

  /**
   * A new request cancels one still under way, so a slow answer for page 1 can't overwrite page 2
   * when the saver moves on quickly.
   */
  @Action(MessagesSMBRequest, { cancelUncompleted: true })
  messagessmbRequest(ctx: Context, { page }: MessagesSMBRequest) {
    // The old page goes at once rather than when the new one arrives. The details emptied here
    // include those of news items, which are fetched again when next opened.
    ctx.patchState({ smb: undefined, details: [] });
    const call = this.service.getHeadersSmb(RECEIVED_TYPE, page);
    return whilePending(ctx, call.pipe(mergeMap(answer => ctx.dispatch(new MessagesSMBSuccess(answer)))));
  }

  @Action(MessagesSMBSuccess)
  messagessmbSuccess(ctx: Context, { payload }: MessagesSMBSuccess): void {
    ctx.patchState({ smb: payload });
  }

  @Action(MessagesSMBSentRequest, { cancelUncompleted: true })
  messagesSmbSentRequest(ctx: Context, { page }: MessagesSMBSentRequest) {
    // Clears the sent page and the shared details; the received page stays as it is.
    ctx.patchState({ sentSmb: undefined, details: [] });
    const call = this.service.getHeadersSmb(SENT_TYPE, page);
    return whilePending(ctx, call.pipe(mergeMap(answer => ctx.dispatch(new MessagesSMBSentSuccess(answer)))));
  }

  @Action(MessagesSMBSentSuccess)
  messagesSmbSentSuccess(ctx: Context, { payload }: MessagesSMBSentSuccess): void {
    ctx.patchState({ sentSmb: payload });
  }

  // One message

  @Action(MessageDetailsRequest)
  detailsRequest(ctx: Context, { action }: MessageDetailsRequest) {
    // A message already held is not fetched again. No success action follows either, so ReadNews
    // is not repeated.
    if (detailOf(ctx.getState(), action.id)) return;
    return this.service.getDetails(action).pipe(
      mergeMap(detail => ctx.dispatch(new MessageDetailsSuccess(detail))),
      catchError((failure: unknown) => ctx.dispatch(new MessageDetailsError(failure))),
    );
  }

  @Action(MessageDetailsSuccess)
  detailsSuccess(ctx: Context, { payload }: MessageDetailsSuccess): void {
    const { news, details } = ctx.getState();
    // Only the opened item turns READ; older ones wait for the next load. This must precede
    // ReadNews, which looks for unread items in the state: if this was the last one, the flag can
    // drop without waiting for the back end. For an id that matches no news item, the news
    // statuses stay unchanged.
    ctx.patchState({
      news: news.map(one => (one.id === payload.messageId ? { ...one, status: MessageStatus.READ } : one)),
      details: [...details, payload],
      pending: false,
    });
    // Not waited for: the text shows while the back end takes note.
    ctx.dispatch(new ReadNews(payload.messageId));
  }

  /**
   * Records the item's date as the last read, then requests the saver's record again, so that
   * isNew compares with the new date. It doesn't change the statuses of the list.
   */
  @Action(ReadNews)
  readNews(ctx: Context, { id }: ReadNews) {
    const { news } = ctx.getState();
    if (!news.some(isUnread)) ctx.patchState({ hasNewHeaders: false });
    const date = news.find(one => one.id === id)?.date;
    // Stops for an id that is not in the news, and for an item no later than the last-read date.
    // The date therefore never moves back: reading N-1 after N-2 sends nothing.
    if (!date || !this.isNew(date)) return;
    // Equal dates count as most recent. With N-3 later than N-2, reading N-2 gives false and the
    // flag stays up; reading N-3 gives true and lowers it once the back end has answered.
    const isMostRecent = news.every(one => Date.parse(one.date) <= Date.parse(date));
    // With its time: cut to a day, the date would leave this very item unread.
    return this.service.majDateDerNewsLue(date).pipe(
      tap(() => isMostRecent && ctx.patchState({ hasNewHeaders: false })),
      mergeMap(() => ctx.dispatch(new IndividuRequest(true))),
      // The item is new again at the next visit, which is no reason to trouble the saver now.
      catchError(() => EMPTY),
    );
  }

  @Action(AttachmentUrlRequest)
  attachmentUrlRequest(ctx: Context, { messageId, attachmentId }: AttachmentUrlRequest) {
    // Just the empty string leads to a request. Undefined means there is no such attachment to
    // store an address in, and any other value is an address already known. An answer without an
    // address is stored as empty, so the next request asks again.
    if (urlOf(ctx.getState(), messageId, attachmentId) !== '') return;
    return this.service.getAttachmentUrl(messageId, attachmentId).pipe(
      map(({ attachment }) => attachment[0]?.contentUrl ?? ''),
      mergeMap(url => ctx.dispatch(new AttachmentUrlSuccess(messageId, attachmentId, url))),
      catchError((failure: unknown) => ctx.dispatch(new AttachmentUrlError(failure))),
    );
  }

  @Action(AttachmentUrlSuccess)
  attachmentUrlSuccess(ctx: Context, { messageId, attachmentId, url }: AttachmentUrlSuccess): void {
    const withUrl = (detail: MessageDetail): MessageDetail => ({
      ...detail,
      attachments: detail.attachments.map(one => (one.id === attachmentId ? { ...one, url } : one)),
    });
    // Works on the details as they are when the answer arrives. If a box was loaded meanwhile they
    // are empty, nothing matches and the address is dropped.
    const details = ctx.getState().details.map(one => (one.messageId === messageId ? withUrl(one) : one));
    ctx.patchState({ details, pending: false });
  }

  @Action(MessageDetailsError)
  detailsError(ctx: Context, { payload }: MessageDetailsError) {
    // The detail remains absent from the state, so opening the message again makes a new attempt.
    return ctx.dispatch(new AddZuvError(toZuvError(ErrorMessagerieEnum.DETAILS_ERROR, payload)));
  }

  @Action(AttachmentUrlError)
  attachmentUrlError(ctx: Context, { payload }: AttachmentUrlError) {
    return ctx.dispatch(new AddZuvError(toZuvError(ErrorMessagerieEnum.ATTACHMENT_URL_ERROR, payload)));
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    // Replaces the whole state. A patch would leave smb and sentSmb in place, since INITIAL_STATE
    // doesn't name them.
    ctx.setState(INITIAL_STATE);
  }

  private isNew(date: string): boolean {
    const lastRead = this.store.selectSnapshot(IndividuState.individu)?.dtDerNewsLue;
    // Strictly later: an item dated exactly at the last-read date is read, which is how the item
    // just read stops being new. A date that can't be parsed gives NaN, and the comparison is then
    // false, so the item counts as read.
    return Date.parse(date) > (lastRead ? Date.parse(lastRead) : NEVER);
  }
}

/**
 * Declared below the class that uses it, which works because the methods run after the module has
 * been evaluated.
 */
const isUnread = ({ status }: MessageHeader) => status === MessageStatus.UNREAD;

function detailOf({ details }: MessagerieModel, messageId: string): MessageDetail | undefined {
  return details.find(one => one.messageId === messageId);
}

/** Empty until it was asked for; undefined for what is not held. */
function urlOf(model: MessagerieModel, messageId: string, attachmentId: string): string | undefined {
  return detailOf(model, messageId)?.attachments.find(({ id }) => id === attachmentId)?.url;
}
