/*
 * Answers from the knowledge base are kept here for the screens. Topics and searches go straight
 * to `KbService`, while articles go through `QuestionsFrequentesProvider`, which has a memory of
 * its own. Articles and topics add up, one entry for each identifier or portal, but a search
 * replaces the one before. `articleOf` ties it together: it dispatches a request, waits until the
 * handler has stored the article, then reads it from the state.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext, type Store } from '@ngxs/store';
import type { Article, ArticleReference, Page, ThemeAide } from '@zuv/models';
import { filter, map, mergeMap, type Observable, tap } from 'rxjs';
import { GlobalReinit } from '../../app/app.action';
import { QuestionsFrequentesProvider } from '../questions-frequentes/questions-frequentes.provider';
import {
  ArticleRequest,
  GetArticlesForTopicRequest,
  GetArticlesForTopicSuccess,
  GetTopicsRequest,
  KbSearchRequest,
  KbSearchReset,
  KbSearchSuccess,
} from './egain.action';
import { KbService } from './kb.service';

export interface EgainModel {
  /** Those read so far. */
  article: Article[];
  topics: { portal: string; tree: ThemeAide[] }[];
  /** Absent before a search, and while one is under way. */
  search?: Page<ArticleReference>;
}

/**
 * Also the value that `globalReinit` goes back to, so the handlers build new lists and leave these
 * two empty arrays untouched.
 */
const INITIAL_STATE: EgainModel = { article: [], topics: [] };

type Context = StateContext<EgainModel>;

/** The knowledge base. Of two searches, or two lists of articles, only the last one asked for is answered. */
@State<EgainModel>({ name: 'EgainState', defaults: INITIAL_STATE })
@Injectable()
export class EgainState {
  private readonly service = inject(KbService);
  private readonly questions = inject(QuestionsFrequentesProvider);

  @Selector()
  static article({ article }: EgainModel): Article[] {
    return article;
  }

  @Selector()
  static topics({ topics }: EgainModel): EgainModel['topics'] {
    return topics;
  }

  @Selector()
  static search({ search }: EgainModel): EgainModel['search'] {
    return search;
  }

  @Action([KbSearchRequest, KbSearchReset], { cancelUncompleted: true })
  kbSearchRequest(ctx: Context, action: KbSearchRequest | KbSearchReset) {
    // The old page goes before the call starts, so results of the previous query can't be taken
    // for those of the new one. A reset ends after this step. For a request, the page is stored
    // before `KbSearchSuccess` goes out, so its listeners find it in the state.
    ctx.patchState({ search: undefined });
    if (!(action instanceof KbSearchRequest)) return;
    return this.service.search(action.portalId, action.query, action.page, action.pageSize).pipe(
      tap(search => ctx.patchState({ search })),
      mergeMap(search => ctx.dispatch(new KbSearchSuccess(search))),
    );
  }

  @Action(ArticleRequest)
  articleRequest(ctx: Context, { payload: { articleId, portalId } }: ArticleRequest) {
    return this.questions.getArticle({ articleId: String(articleId), portalId }).pipe(
      tap(article => {
        // The state is read when the answer is there, not before the call, or an article that came
        // in meanwhile would be lost. A repeated article moves to the end: with 1 and 2 stored,
        // reading 1 again gives 2, 1.
        const others = ctx.getState().article.filter(({ id }) => id !== article.id);
        ctx.patchState({ article: [...others, article] });
      }),
    );
  }

  @Action(GetTopicsRequest)
  getTopicsRequest(ctx: Context, { portalId }: GetTopicsRequest) {
    return this.service.getTopics(portalId).pipe(
      tap(tree => {
        const others = ctx.getState().topics.filter(({ portal }) => portal !== portalId);
        ctx.patchState({ topics: [...others, { portal: portalId, tree }] });
      }),
    );
  }

  @Action(GetArticlesForTopicRequest, { cancelUncompleted: true })
  getArticlesForTopicRequest(ctx: Context, { topicId, portalId }: GetArticlesForTopicRequest) {
    // The list isn't stored in this state; listeners take it from the payload of the success
    // action.
    return this.service
      .getArticlesForTopic(portalId, topicId)
      .pipe(mergeMap(articles => ctx.dispatch(new GetArticlesForTopicSuccess(articles))));
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    // The provider's own memory isn't touched, so an article asked for again after this can come
    // without a new call.
    ctx.setState(INITIAL_STATE);
  }
}

/** Loads one article; one that was read before comes at once. */
export function articleOf(store: Store, wanted: ArticleRequest['payload']): Observable<Article> {
  // The dispatch answers once the handler is done, so the snapshot already holds the article.
  // Comparing texts lets 12 match "12". A failed call fails here too; without a match the result
  // ends with no value.
  return store.dispatch(new ArticleRequest(wanted)).pipe(
    map(() =>
      store.selectSnapshot(EgainState.article).find(({ id }) => String(id) === String(wanted.articleId)),
    ),
    filter(article => !!article),
  );
}
