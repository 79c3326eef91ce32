import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import type { Article, ArticleReference } from '@zuv/models';
import {
  BehaviorSubject,
  catchError,
  EMPTY,
  finalize,
  map,
  type Observable,
  of,
  shareReplay,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import { ErrorContactEnum } from '../../error-handler/error-codes';
import { ERROR_PROVIDER } from '../../error-handler/error.provider';
import { toZuvError } from '../../error-handler/zuv-error';
import { KbService } from '../kb/kb.service';

/** Past this a saver has stopped waiting for an answer to his question. */
const PATIENCE = 15_000;

/** Questions that savers ask, and their answers. What the knowledge base has said is kept: it is the same for all. */
@Injectable({ providedIn: 'root' })
export class QuestionsFrequentesProvider {
  private readonly kb = inject(KbService);
  private readonly store = inject(Store);
  private readonly errors = inject(ERROR_PROVIDER);
  private readonly answers = new Map<string, Observable<unknown>>();
  private readonly isClosed = new BehaviorSubject(false);

  /** True while the knowledge base gives no answer; told anew with each request for the portals. */
  readonly isEgainIndispo: Observable<boolean> = this.isClosed.asObservable();

  getActiveLng(): string {
    return this.store.selectSnapshot(GlossimState.activeLng);
  }

  /** Portals by language. A failure shows in `isEgainIndispo`. */
  getKb(): Observable<Record<string, string[]>> {
    return this.ask('portals', () => this.kb.getPortails()).pipe(
      tap({ next: () => this.isClosed.next(false), error: () => this.isClosed.next(true) }),
      catchError(() => EMPTY),
    );
  }

  /** A failure is recorded as "ArticlePopulaireServiceError". */
  getArticlesPopulaires(question: { topicType: string; portalId: string }): Observable<ArticleReference[]> {
    return this.popular(question.portalId, question.topicType).pipe(
      catchError((failure: unknown) => {
        this.errors.addError(toZuvError(ErrorContactEnum.ARTICLE_POPULAIRE_SERVICE_ERROR, failure));
        return EMPTY;
      }),
    );
  }

  getArticle({ articleId, portalId }: { articleId: string; portalId: string }): Observable<Article> {
    return this.ask(`article ${portalId} ${articleId}`, () => this.kb.getArticle(portalId, articleId));
  }

  /** Loads them before somebody opens the help. */
  loadArticlesPopulaires(topicType: string): void {
    this.hasArticles(topicType).subscribe();
  }

  /** False too while the knowledge base is closed, and in a language that it doesn't speak. */
  hasArticles(topicType: string): Observable<boolean> {
    return this.getKb().pipe(
      switchMap(portals => {
        const portal = portals[this.getActiveLng()]?.[0];
        return portal ? this.popular(portal, topicType) : of([]);
      }),
      map(articles => articles.length > 0),
      catchError(() => of(false)),
    );
  }

  private popular(portal: string, topicType: string): Observable<ArticleReference[]> {
    return this.ask(`popular ${portal} ${topicType}`, () => this.kb.getArticlesPopulaires(portal, topicType));
  }

  /** Asks once; a question that got no answer may be asked again, also when the saver left before it came. */
  private ask<T>(question: string, load: () => Observable<T>): Observable<T> {
    let answer = this.answers.get(question) as Observable<T> | undefined;
    if (!answer) {
      let isAnswered = false;
      answer = load().pipe(
        timeout(PATIENCE),
        tap(() => (isAnswered = true)),
        finalize(() => isAnswered || this.answers.delete(question)),
        shareReplay(1),
      );
      this.answers.set(question, answer);
    }
    return answer;
  }
}
