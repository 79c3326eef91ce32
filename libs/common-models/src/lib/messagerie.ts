/** One line of the secure mailbox. */
export interface EnteteMessage {
  activityid: string;
  boite: string;
  subject: string;
  createdate: string;
  isRead: boolean;
  numattachments: number;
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
