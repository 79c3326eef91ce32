/** One line of the secure mailbox. */
export interface EnteteMessage {
  activityid: string;
  boite: string;
  subject: string;
  createdate: string;
  isRead: boolean;
  numattachments: number;
}

/** Days during which a received message can be answered. */
export const DELAI_REPONSE_MAX = 20;

export interface MessageSmb extends EnteteMessage {
  /** Text with line breaks, which may hold HTML. */
  htmlcontent: string;
  fromemailaddress: string;
  toemailaddress: string;
  /** `equipe` is the advisers' team in charge of the message. */
  customAttribute?: { equipe?: string };
}

/** How the mailbox gives one message: as the first item of a list. */
export type ReponseMessage = { emaildata: MessageSmb }[];

export interface PieceMessage {
  id: string;
  fileName: string;
}

/** What a new message can be about; `category` and `subject` are codes. */
export interface CategorieMessage {
  categoryId: number;
  category: string;
  subjects: { subject: string }[];
}

/** A satisfaction survey; `codeGlossim` ends the key of a label. */
export interface Enquete {
  questions: {
    codeGlossim: string;
    typeGraphique: 'YES_NO' | 'SATISFACTION_SCALE';
    choix: { valeur: number; codeGlossim: string }[];
  }[];
}

/** News of the account keeper, as the list gives them. */
export interface Actualite {
  id: string;
  type: 'groupe_news';
  date: string;
  titre: string;
}

export interface DetailActualite {
  messageId: string;
  /** HTML. */
  content: string;
  /** `url` is empty until the piece is asked for. */
  attachments: { id: string; name: string; url: string }[];
}
