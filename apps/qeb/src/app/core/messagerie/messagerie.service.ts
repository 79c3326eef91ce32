/*
 * Fetches news, mailbox pages, message details, attachment addresses and documents, and sends the
 * date of the last news read. It keeps no answers itself: MessagerieState stores them and decides
 * when to ask again. Details take one of two routes, depending on the type in the header, but both
 * give a MessageDetail, so callers need not tell a news item from a mailbox message.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Actualite, type EnteteMessage, MESSAGERIE_PATHS, type Page, PATHS } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import { forkJoin, map, type Observable } from 'rxjs';
import { bodyAsHtml } from '../egain/smb/smb.model';
import { SmbService } from '../egain/smb/smb.service';
import { seenBySaver } from '../security/seen-by-saver';
import {
  type BoxType,
  type MessageDetail,
  type MessageHeader,
  MessageType,
  SENT_TYPE,
} from './messagerie.model';

/** The news, and the lists of the secure mailbox. */
@Injectable({ providedIn: 'root' })
export class MessagerieService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();
  private readonly seen = seenBySaver();
  private readonly smb = inject(SmbService);

  getHeadersNews(): Observable<Actualite[]> {
    return this.http.get<Actualite[]>(this.url(PATHS.actualites));
  }

  getHeadersSmb(type: BoxType, page: number): Observable<Page<EnteteMessage>> {
    const path = type === SENT_TYPE ? PATHS.messagesEnvoyes : PATHS.messagesRecus;
    return this.http.get<Page<EnteteMessage>>(this.url(path), { params: { page } });
  }

  /** A message of the mailbox comes in the shape of a news item. */
  getDetails({ id, type, boite = '' }: MessageHeader): Observable<MessageDetail> {
    // A news item needs one request, as the answer already has the shape of a MessageDetail; any
    // other type goes through SmbService.
    if (type === MessageType.NEWS) return this.http.get<MessageDetail>(this.url(PATHS.actualite, { id }));
    const body = { activityId: id, smb: boite };
    // Text and attachments are joined, so a failure of either call fails the whole detail. The
    // first message of the answer is used, and an empty list gives empty content. Each attachment
    // starts with an empty url.
    return forkJoin([this.smb.getMessage(body), this.smb.getMessageAttachment(id, body)]).pipe(
      map(([[message], pieces]) => ({
        messageId: id,
        content: message ? bodyAsHtml(message.emaildata) : '',
        attachments: pieces.map(({ id, fileName }) => ({ id, name: fileName, url: '' })),
      })),
    );
  }

  majDateDerNewsLue(date: string): Observable<unknown> {
    return this.seen(this.http.put(this.url(PATHS.derniereActualite), { date }));
  }

  /**
   * The answer holds a list; MessagerieState takes the contentUrl of its first entry, or an empty
   * string when there is none.
   */
  getAttachmentUrl(id: string, idPiece: string): Observable<{ attachment: { contentUrl: string }[] }> {
    return this.http.get<{ attachment: { contentUrl: string }[] }>(
      this.url(PATHS.actualitePiece, { id, idPiece }),
    );
  }

  getDocument(nom: string): Observable<Blob> {
    return this.http.get(this.url(MESSAGERIE_PATHS.documentActualite, { nom }), { responseType: 'blob' });
  }
}
