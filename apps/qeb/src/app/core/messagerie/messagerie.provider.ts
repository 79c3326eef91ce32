import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';
import type { MessageDetail, MessageHeader } from './messagerie.model';

/** News and received messages. A stream fails when what it should give can't be loaded. */
export interface MessagerieProvider {
  /** Newest first; an item that is opened comes again as read. */
  getNews(): Observable<MessageHeader[]>;
  headersPending(): Observable<boolean>;
  /** Opening a message marks it read. */
  getDetails(message: MessageHeader): Observable<MessageDetail>;
  /** Hands an attachment to the saver, or tells him that it did not load. */
  openAttachment(message: MessageHeader, attachmentId: string): void;
  /** The same for a document that a link of a news item names. */
  getDocumentAttache(fileName: string, context: 'news'): void;
}

export const MESSAGERIE_PROVIDER = new InjectionToken<MessagerieProvider>('MESSAGERIE_PROVIDER');
