import type { MessageSmb, PieceMessage } from '@zuv/models';

export { DELAI_REPONSE_MAX } from '@zuv/models';

/** Names one message: its identifier, and the mailbox that holds it. */
export interface MessageRequestBody {
  activityId: string;
  smb: string;
}

export interface SendMessageBody {
  /** Of the message that is answered; both null for a new one. */
  activityId: string | null;
  smb: string | null;
  content: string;
  subject: string;
  /** Null for a reply. */
  categoryId: number | null;
  byPassHTML: boolean;
}

export interface ReponseEnqueteBody {
  activityid: string;
  boite: string;
  equipe: string;
}

export interface EvtSmbBody {
  listeBnEvtDetail: { donnee: string; valeurAvant: string; valeurApres: string }[];
}

export enum ErrorSmbEnum {
  ACKNOWLEDGEMENT_ERROR = 'SmbAcknowledgementError',
}

export interface SmbModel {
  selectedMessage?: MessageSmb;
  attachments?: PieceMessage[];
  pending: boolean;
  /** Absent until it is known; null while the mailbox doesn't tell it. */
  unreadCount?: number | null;
}

/** The mailbox keeps a body as text with line breaks. */
export const bodyAsHtml = ({ htmlcontent }: Pick<MessageSmb, 'htmlcontent'>): string =>
  htmlcontent.replaceAll('\n', '<br>');
