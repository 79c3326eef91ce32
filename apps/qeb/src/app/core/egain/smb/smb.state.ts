/*
 * Handles the mailbox actions and keeps the open message, its attachments and the unread count. A
 * request handler makes its call through `answer`, which dispatches the matching success; where
 * the answer is to be kept, the success handler writes it to the state. Sending goes one step
 * further: its success requests an acknowledgement event. Most failures reach whoever dispatched
 * the request, but those of the unread count and of the acknowledgement are recorded as errors
 * instead.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { catchError, mergeMap, type Observable } from 'rxjs';
import { AppShowSnackBar, GlobalReinit } from '../../app/app.action';
import { ErrorContactEnum } from '../../error-handler/error-codes';
import { AddZuvError, toZuvError } from '../../error-handler/zuv-error';
import { whilePending } from '../../store/while-pending';
import {
  CreateReponseEnqueteRequest,
  CreateReponseEnqueteSuccess,
  DeleteMessageRequest,
  DeleteMessageSuccess,
  GenerateEvtSmbRequest,
  GenerateEvtSmbSuccess,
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
  GetSmbUnreadCountSuccess,
  SendMessageRequest,
  SendMessageSuccess,
  UpdateChoixEnqueteRequest,
  UpdateChoixEnqueteSuccess,
} from './smb.action';
import { ErrorSmbEnum, type SmbModel } from './smb.model';
import { SmbService } from './smb.service';

const INITIAL_STATE: SmbModel = { pending: false };
/**
 * `patchState` merges, so both keys have to be present with undefined; a key left out would keep
 * its old value.
 */
const NO_MESSAGE = { selectedMessage: undefined, attachments: undefined };

type Context = StateContext<SmbModel>;

/** One message of the secure mailbox at a time; the lists are `MessagerieState`'s. A request fails with its call. */
@State<SmbModel>({ name: 'SmbState', defaults: INITIAL_STATE })
@Injectable()
export class SmbState {
  private readonly service = inject(SmbService);

  @Selector()
  static unreadCount({ unreadCount }: SmbModel): SmbModel['unreadCount'] {
    return unreadCount;
  }

  // Reading. A late answer would open for another row: only the last request counts.

  @Action(GetMessageRequest, { cancelUncompleted: true })
  getMessageRequest(ctx: Context, { payload }: GetMessageRequest) {
    // Message and attachments go together before the call, so the previous message can't stay on
    // screen while the new one loads, or after its call failed.
    ctx.patchState(NO_MESSAGE);
    return whilePending(ctx, answer(ctx, this.service.getMessage(payload), GetMessageSuccess));
  }

  @Action(GetMessageSuccess)
  getMessageSuccess(ctx: Context, { payload }: GetMessageSuccess): void {
    // An empty list gives undefined here, as if no message were open.
    ctx.patchState({ selectedMessage: payload[0]?.emaildata });
  }

  @Action(GetMessageAttachmentsRequest, { cancelUncompleted: true })
  getMessageAttachementsRequest(ctx: Context, { payload }: GetMessageAttachmentsRequest) {
    // Only the attachments are cleared; the open message stays. Ask for the message first:
    // `getMessageRequest` clears the attachments too and would wipe a list that had already come.
    ctx.patchState({ attachments: undefined });
    const call = this.service.getMessageAttachment(payload.activityId, payload);
    return whilePending(ctx, answer(ctx, call, GetMessageAttachmentsSuccess));
  }

  @Action(GetMessageAttachmentsSuccess)
  getMessageAttachmentsSuccess(ctx: Context, { payload }: GetMessageAttachmentsSuccess): void {
    ctx.patchState({ attachments: payload });
  }

  @Action(GetSmbUnreadCountRequest)
  getSmbUnreadCountRequest(ctx: Context) {
    // Back to "not known yet" before each call. It then becomes a number, or null after a failure,
    // so 0 really means that nothing is unread.
    ctx.patchState({ unreadCount: undefined });
    return answer(ctx, this.service.getUnreadMessagesCount(), GetSmbUnreadCountSuccess).pipe(
      catchError((failure: unknown) => {
        // The failure ends here: the request itself succeeds once the error is recorded, and a
        // screen learns of the failure through null.
        ctx.patchState({ unreadCount: null });
        return ctx.dispatch(
          new AddZuvError(toZuvError(ErrorContactEnum.UNREAD_COUNT_SERVICE_ERROR, failure)),
        );
      }),
    );
  }

  @Action(GetSmbUnreadCountSuccess)
  getSmbUnreadCountSuccess(ctx: Context, { payload }: GetSmbUnreadCountSuccess): void {
    ctx.patchState({ unreadCount: payload });
  }

  // Writing and deleting

  @Action(GetMessageCategoriesRequest)
  getMessageCategoriesRequest(ctx: Context) {
    // The categories aren't stored; they travel only in the success action.
    return answer(ctx, this.service.getCategories(), GetMessageCategoriesSuccess);
  }

  @Action(SendMessageRequest)
  sendMessageRequest(ctx: Context, { payload }: SendMessageRequest) {
    return answer(ctx, this.service.sendMessage(payload), SendMessageSuccess);
  }

  @Action(SendMessageSuccess)
  sendMessageSuccess(ctx: Context, { payload }: SendMessageSuccess) {
    ctx.patchState({ pending: false });
    // The answer may be null or an empty list, and then there is no identifier to acknowledge. In
    // that case the notice is shown directly, since `generateEvtSmbRequest`, which would show it
    // otherwise, isn't reached.
    const valeurAvant = payload?.[0]?.emaildata.activityid;
    if (!valeurAvant) return ctx.dispatch(sent());
    // For a message "42" the event has one detail, with 'ID_ACTIVITE' as `donnee` and "42" as
    // `valeurAvant`.
    const listeBnEvtDetail = [{ donnee: 'ID_ACTIVITE', valeurAvant, valeurApres: '' }];
    return ctx.dispatch(new GenerateEvtSmbRequest('EVT-EGAIN-AR-SMB', { listeBnEvtDetail }));
  }

  /** The message has left, whatever becomes of its acknowledgement: told of a failure, the saver would write again. */
  @Action(GenerateEvtSmbRequest)
  generateEvtSmbRequest(ctx: Context, { product, body }: GenerateEvtSmbRequest) {
    // Shown before the call and not waited for, so a slow or failed acknowledgement can't hold the
    // notice back.
    ctx.dispatch(sent());
    // `SendMessageRequest` completes only after this call, as each step of the chain returns its
    // dispatch. Without the `catchError`, a failure here would climb back up and make the sending
    // itself look failed.
    return whilePending(
      ctx,
      answer(ctx, this.service.generateArSmbEvt(product, body), GenerateEvtSmbSuccess),
    ).pipe(
      catchError((failure: unknown) =>
        ctx.dispatch(new AddZuvError(toZuvError(ErrorSmbEnum.ACKNOWLEDGEMENT_ERROR, failure))),
      ),
    );
  }

  @Action(DeleteMessageRequest)
  deleteMessageRequest(ctx: Context, { payload }: DeleteMessageRequest) {
    // The open message isn't cleared until the deletion has succeeded, so after a failure it is
    // still there.
    return answer(ctx, this.service.deleteMessage(payload), DeleteMessageSuccess);
  }

  @Action(DeleteMessageSuccess)
  deleteMessageSuccess(ctx: Context) {
    ctx.patchState({ ...NO_MESSAGE, pending: false });
    return ctx.dispatch(toast('customer-service#component.customer-service.messagerie.msg-deleted'));
  }

  // The survey

  @Action(GetEnqueteEnCoursRequest)
  getEnqueteEnCoursRequest(ctx: Context) {
    // The survey handlers keep nothing in the state: screens get the answers from the success
    // actions, and failures from the request they dispatched.
    return answer(ctx, this.service.getEnqueteEnCours(), GetEnqueteEnCoursSuccess);
  }

  @Action(GetEnqueteRequest)
  getEnqueteRequest(ctx: Context, { nomEnquete, idTc }: GetEnqueteRequest) {
    return answer(ctx, this.service.getEnquete(nomEnquete, idTc), GetEnqueteSuccess);
  }

  @Action(CreateReponseEnqueteRequest)
  createReponseEnqueteRequest(ctx: Context, { payload }: CreateReponseEnqueteRequest) {
    return answer(ctx, this.service.createReponseEnquete(payload), CreateReponseEnqueteSuccess);
  }

  @Action(UpdateChoixEnqueteRequest)
  updateChoixEnqueteRequest(ctx: Context, { idReponse, choix }: UpdateChoixEnqueteRequest) {
    return answer(ctx, this.service.updateChoixEnquete(idReponse, choix), UpdateChoixEnqueteSuccess);
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    // `setState` replaces everything, so the unread count, the message and the attachments become
    // absent; `patchState` with the same value would only reset `pending`.
    ctx.setState(INITIAL_STATE);
  }
}

const toast = (message: string) => new AppShowSnackBar({ message, opts: { duration: 3000 } });
const sent = () => toast('customer-service#component.customer-service.messagerie.msg-sent');

/**
 * Runs the call, then dispatches its success and waits for that action's handlers. When a request
 * completes, the state is therefore already up to date. A failed call dispatches no success and
 * passes its error on. A class whose constructor takes nothing, such as `DeleteMessageSuccess`,
 * fits as `Success` too.
 */
function answer<T>(ctx: Context, call: Observable<T>, Success: new (payload: T) => object): Observable<void> {
  return call.pipe(mergeMap(payload => ctx.dispatch(new Success(payload))));
}
