/*
 * These actions cover the secure mailbox and its survey, in pairs: a request that `SmbState`
 * handles with one call, and a success that it dispatches with the answer. Some successes are
 * stored or followed up by `SmbState`; the others only inform listeners. NGXS tells them apart by
 * the static `type`, which must stay unique.
 */
import type { CategorieMessage, Enquete, PieceMessage, ReponseMessage } from '@zuv/models';
import type { EvtSmbBody, MessageRequestBody, ReponseEnqueteBody, SendMessageBody } from './smb.model';

export class GetMessageRequest {
  static readonly type = '[Smb] Get message request';
  constructor(readonly payload: MessageRequestBody) {}
}

/**
 * The answer is a list, of which `SmbState` opens the first entry; an empty list leaves no message
 * open.
 */
export class GetMessageSuccess {
  static readonly type = '[Smb] Get message success';
  constructor(readonly payload: ReponseMessage) {}
}

export class GetMessageAttachmentsRequest {
  static readonly type = '[Smb] Get attachments request';
  constructor(readonly payload: MessageRequestBody) {}
}

export class GetMessageAttachmentsSuccess {
  static readonly type = '[Smb] Get attachments success';
  constructor(readonly payload: PieceMessage[]) {}
}

export class GetMessageCategoriesRequest {
  static readonly type = '[Smb] Get categories request';
}

export class GetMessageCategoriesSuccess {
  static readonly type = '[Smb] Get categories success';
  constructor(readonly payload: CategorieMessage[]) {}
}

export class SendMessageRequest {
  static readonly type = '[Smb] Send message request';
  constructor(readonly payload: SendMessageBody) {}
}

/**
 * The first entry's `activityid` decides what follows: with one, an acknowledgement event is
 * requested; without one, only the notice is shown.
 */
export class SendMessageSuccess {
  static readonly type = '[Smb] Send message success';
  constructor(readonly payload: ReponseMessage) {}
}

/**
 * `SmbState` dispatches this itself after a message was sent. Handling it also shows the "sent"
 * notice, so it doesn't suit other events as it stands.
 */
export class GenerateEvtSmbRequest {
  static readonly type = '[Smb] Generate event request';
  constructor(
    readonly product: string,
    readonly body: EvtSmbBody,
  ) {}
}

export class GenerateEvtSmbSuccess {
  static readonly type = '[Smb] Generate event success';
  constructor(readonly payload: unknown) {}
}

export class DeleteMessageRequest {
  static readonly type = '[Smb] Delete message request';
  constructor(readonly payload: MessageRequestBody) {}
}

/**
 * `answer` passes the body of the reply to this constructor too, which ignores it.
 */
export class DeleteMessageSuccess {
  static readonly type = '[Smb] Delete message success';
}

export class GetSmbUnreadCountRequest {
  static readonly type = '[Smb] Get unread count request';
}

/**
 * Carries a count that was really received. After a failure this action isn't dispatched, and the
 * state holds null instead.
 */
export class GetSmbUnreadCountSuccess {
  static readonly type = '[Smb] Get unread count success';
  constructor(readonly payload: number) {}
}

export class GetEnqueteEnCoursRequest {
  static readonly type = '[Smb] Get running survey request';
}

/**
 * Both the payload and the name may be missing, so a listener has to check them before it builds a
 * `GetEnqueteRequest`, which needs a name.
 */
export class GetEnqueteEnCoursSuccess {
  static readonly type = '[Smb] Get running survey success';
  constructor(readonly payload: { nomEnquete?: string } | null) {}
}

export class GetEnqueteRequest {
  static readonly type = '[Smb] Get survey request';
  constructor(
    readonly nomEnquete: string,
    readonly idTc: string,
  ) {}
}

export class GetEnqueteSuccess {
  static readonly type = '[Smb] Get survey success';
  constructor(readonly payload: Enquete) {}
}

export class CreateReponseEnqueteRequest {
  static readonly type = '[Smb] Create answer sheet request';
  constructor(readonly payload: ReponseEnqueteBody) {}
}

export class CreateReponseEnqueteSuccess {
  static readonly type = '[Smb] Create answer sheet success';
  constructor(readonly payload: { id?: string } | null) {}
}

/**
 * `idReponse` goes into the address of the call, and `choix` into its body.
 */
export class UpdateChoixEnqueteRequest {
  static readonly type = '[Smb] Update answers request';
  constructor(
    readonly idReponse: string,
    readonly choix: string,
  ) {}
}

export class UpdateChoixEnqueteSuccess {
  static readonly type = '[Smb] Update answers success';
  constructor(readonly payload: unknown) {}
}
