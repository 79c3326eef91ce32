import type { DetailActualite, EnteteMessage, Page } from '@zuv/models';

export enum MessageType {
  SMB = 'smb',
  NEWS = 'groupe_news',
}

export enum MessageStatus {
  READ = 'READ',
  UNREAD = 'UNREAD',
}

export const RECEIVED_TYPE = 'received';
export const SENT_TYPE = 'sent';
export type BoxType = typeof RECEIVED_TYPE | typeof SENT_TYPE;

/** A news item or a message of the mailbox, before it is opened. */
export interface MessageHeader {
  id: string;
  type: MessageType;
  date: string;
  titre: string;
  status: MessageStatus;
  /** The mailbox that holds it; news have none. */
  boite?: string;
}

export type MessageDetail = DetailActualite;

export enum ErrorMessagerieEnum {
  DETAILS_ERROR = 'MessageDetailsError',
  ATTACHMENT_URL_ERROR = 'AttachmentUrlError',
}

export interface MessagerieModel {
  /** Newest first. */
  news: MessageHeader[];
  /** Some news are unread. */
  hasNewHeaders: boolean;
  /** The page of each box that was asked for last; absent while it loads. */
  smb?: Page<EnteteMessage>;
  sentSmb?: Page<EnteteMessage>;
  /** What was opened since a box last loaded. */
  details: MessageDetail[];
  pending: boolean;
}

/** Equal dates keep their order. */
export const newestFirst = (headers: readonly MessageHeader[]): MessageHeader[] =>
  [...headers].sort((a, b) => Date.parse(b.date) - Date.parse(a.date));

export const toMessageHeader = (message: EnteteMessage): MessageHeader => ({
  id: message.activityid,
  type: MessageType.SMB,
  date: message.createdate,
  titre: message.subject,
  status: message.isRead ? MessageStatus.READ : MessageStatus.UNREAD,
  boite: message.boite,
});
