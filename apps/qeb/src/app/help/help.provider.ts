import { InjectionToken } from '@angular/core';
import type {
  Article,
  ArticleReference,
  Enquete,
  Entreprise,
  Individu,
  MessageSmb,
  Page,
  ReponseMessage,
  PieceMessage,
  ThemeAide,
} from '@zuv/models';
import type { Observable } from 'rxjs';
import type { AlerteRendue, Categorie } from '../core/alerte/alerte.model';
import type { FilterTcc, NewMessageData } from './help.model';

/** The help centre and its secure mailbox. A stream gives one answer or fails, unless it says otherwise. */
export interface HelpProvider {
  // Who asks
  readonly individu: Individu | undefined;
  readonly tcc: string | undefined;
  /** Once the record is there. */
  getIndividu(): Observable<Individu>;
  /** Nothing comes when the company can't be loaded. */
  getEntreperise(): Observable<Entreprise>;
  hasPermission(permission: string): boolean;
  isAgentCloneur(): Observable<boolean>;

  // The knowledge base
  /** Null while the base is closed, and in a language that it doesn't speak. */
  getPortailId(filterTcc: FilterTcc): Observable<string | null>;
  /** Null for the same reasons. */
  loadPopularQuestions(): Observable<ArticleReference[] | null>;
  initSearch(): void;
  /** Also shows the contact block. The two streams below then follow its results. */
  search(
    query: string,
    page: number,
    pageSize: number | undefined,
    filterTcc: FilterTcc,
  ): Observable<unknown>;
  getSearchResult(): Observable<ArticleReference[]>;
  getSearchPageInfo(): Observable<Page<unknown>['paginationInfo']>;
  loadArticle(articleId: string | number, portalId: string): Observable<Article>;
  getTopTopics(portalId: string): Observable<ThemeAide[]>;
  getArticlesByTopicId(topicId: string, portalId: string): Observable<ArticleReference[]>;

  // The blocks of the home page. These streams follow the store, and don't fail.
  isTutoDisplayed(): Observable<boolean>;
  isContactDisplayed(): Observable<boolean>;
  displayContact(): void;
  loadAlertes(codes: readonly string[] | null, categories: readonly Categorie[]): void;
  getAlertes(code: string | null, categorie: Categorie): Observable<AlerteRendue[]>;
  isSmbAffiche(): Observable<boolean>;
  /** False while the mailbox doesn't tell its unread count. */
  isMailBoxEnabled(): Observable<boolean>;
  getUnreadMessageCount(): Observable<number>;

  // The mailbox
  loadMessage(activityId: string, smb: string): Observable<ReponseMessage>;
  loadMessageAttachements(activityId: string, smb: string): Observable<{ payload: PieceMessage[] }>;
  /** Hands the file to the saver, or tells him that it did not load. */
  downloadDocument(activityId: string, smb: string, attachment: PieceMessage): void;
  loadMessagesCategories(): Observable<NewMessageData>;
  /** Answers once the message is sent and its acknowledgement has ended, well or not. */
  sendNewMessage(
    subject: string,
    categoryId: number | null,
    content: string,
    smb: string | null,
    activityId: string | null,
    byPassHTML: boolean,
  ): Observable<unknown>;
  deleteMessage(activityId: string, smb: string): Observable<unknown>;

  // The satisfaction survey
  loadEnqueteEnCours(): Observable<{ payload: { nomEnquete?: string } | null }>;
  createReponseEnquete(message: MessageSmb): Observable<{ payload: { id?: string } | null }>;
  loadEnquete(nomEnquete: string): Observable<{ payload: Enquete }>;
  updateChoixEnquete(idReponse: string, choix: readonly number[]): Observable<unknown>;
}

export const HELP_PROVIDER = new InjectionToken<HelpProvider>('HELP_PROVIDER');
