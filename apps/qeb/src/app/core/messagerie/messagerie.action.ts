import type { Actualite, EnteteMessage, Page } from '@zuv/models';
import type { MessageDetail, MessageHeader } from './messagerie.model';

export class MessagesNewsRequest {
  static readonly type = '[Messagerie] News request';
}

export class MessagesNewsSuccess {
  static readonly type = '[Messagerie] News success';
  constructor(readonly payload: Actualite[]) {}
}

export class MessagesSMBRequest {
  static readonly type = '[Messagerie] Received headers request';
  constructor(readonly page: number) {}
}

export class MessagesSMBSuccess {
  static readonly type = '[Messagerie] Received headers success';
  constructor(readonly payload: Page<EnteteMessage>) {}
}

export class MessagesSMBSentRequest {
  static readonly type = '[Messagerie] Sent headers request';
  constructor(readonly page: number) {}
}

export class MessagesSMBSentSuccess {
  static readonly type = '[Messagerie] Sent headers success';
  constructor(readonly payload: Page<EnteteMessage>) {}
}

export class MessageDetailsRequest {
  static readonly type = '[Messagerie] Details request';
  constructor(readonly action: MessageHeader) {}
}

export class MessageDetailsSuccess {
  static readonly type = '[Messagerie] Details success';
  constructor(readonly payload: MessageDetail) {}
}

export class MessageDetailsError {
  static readonly type = '[Messagerie] Details error';
  constructor(readonly payload: unknown) {}
}

export class ReadNews {
  static readonly type = '[Messagerie] Read news';
  constructor(readonly id: string) {}
}

export class AttachmentUrlRequest {
  static readonly type = '[Messagerie] Attachment address request';
  constructor(
    readonly messageId: string,
    readonly attachmentId: string,
  ) {}
}

export class AttachmentUrlSuccess {
  static readonly type = '[Messagerie] Attachment address success';
  constructor(
    readonly messageId: string,
    readonly attachmentId: string,
    readonly url: string,
  ) {}
}

export class AttachmentUrlError {
  static readonly type = '[Messagerie] Attachment address error';
  constructor(readonly payload: unknown) {}
}
