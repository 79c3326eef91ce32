/*
 * Each method turns its arguments into one HTTP call and hands back the Observable of
 * `HttpClient`. Nothing is sent before a subscription, a second subscription sends again, and
 * unsubscribing aborts the call, which the cancellable handlers of `SmbState` build on. Failures
 * aren't caught here, so the caller has to deal with them.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  type CategorieMessage,
  type Enquete,
  MESSAGERIE_PATHS,
  PATHS,
  type PieceMessage,
  type ReponseMessage,
} from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import type { Observable } from 'rxjs';
import type { EvtSmbBody, MessageRequestBody, ReponseEnqueteBody, SendMessageBody } from './smb.model';

/** The secure mailbox, and the survey that follows an adviser's answer. */
@Injectable({ providedIn: 'root' })
export class SmbService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** Marks it read; the answer tells how it was before. */
  getMessage({ activityId: id, smb }: MessageRequestBody): Observable<ReponseMessage> {
    return this.http.get<ReponseMessage>(this.url(MESSAGERIE_PATHS.message, { id }), { params: { smb } });
  }

  /**
   * The message's identifier comes from `id` alone; of the second argument only the mailbox is
   * read. `SmbState` fills both from the same payload.
   */
  getMessageAttachment(id: string, { smb }: MessageRequestBody): Observable<PieceMessage[]> {
    return this.http.get<PieceMessage[]>(this.url(MESSAGERIE_PATHS.pieces, { id }), { params: { smb } });
  }

  getAttachmentFile({ activityId: id, smb }: MessageRequestBody, idPiece: string): Observable<Blob> {
    // Without `responseType: 'blob'`, `HttpClient` would try to parse the file as JSON and fail.
    return this.http.get(this.url(MESSAGERIE_PATHS.piece, { id, idPiece }), {
      params: { smb },
      responseType: 'blob',
    });
  }

  getCategories(): Observable<CategorieMessage[]> {
    return this.http.get<CategorieMessage[]>(this.url(MESSAGERIE_PATHS.categories));
  }

  sendMessage(body: SendMessageBody): Observable<ReponseMessage> {
    return this.http.post<ReponseMessage>(this.url(MESSAGERIE_PATHS.messages), body);
  }

  /**
   * `produit` becomes part of the address, so it selects the event; the body holds only its
   * details. `SmbState` passes 'EVT-EGAIN-AR-SMB' after a message was sent.
   */
  generateArSmbEvt(produit: string, body: EvtSmbBody): Observable<unknown> {
    return this.http.post(this.url(PATHS.evenementProduit, { produit }), body);
  }

  /**
   * Uses the same address and mailbox parameter as `getMessage`; only the HTTP verb makes it a
   * deletion.
   */
  deleteMessage({ activityId: id, smb }: MessageRequestBody): Observable<unknown> {
    return this.http.delete(this.url(MESSAGERIE_PATHS.message, { id }), { params: { smb } });
  }

  getUnreadMessagesCount(): Observable<number> {
    return this.http.get<number>(this.url(PATHS.messagesNonLus));
  }

  /**
   * Null, or an object without a name, is a normal answer and not a failure.
   */
  getEnqueteEnCours(): Observable<{ nomEnquete?: string } | null> {
    return this.http.get<{ nomEnquete?: string } | null>(this.url(MESSAGERIE_PATHS.enqueteEnCours));
  }

  getEnquete(nom: string, idTc: string): Observable<Enquete> {
    return this.http.get<Enquete>(this.url(MESSAGERIE_PATHS.enquete, { nom }), { params: { idTc } });
  }

  createReponseEnquete(body: ReponseEnqueteBody): Observable<{ id?: string } | null> {
    return this.http.post<{ id?: string } | null>(this.url(MESSAGERIE_PATHS.reponses), body);
  }

  updateChoixEnquete(id: string, choix: string): Observable<unknown> {
    // The text is wrapped, so "A" is sent as an object whose `choix` is "A".
    return this.http.put(this.url(MESSAGERIE_PATHS.reponse, { id }), { choix });
  }
}
