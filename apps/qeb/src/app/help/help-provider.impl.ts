/*
 * Answers the help pages from the store and a few services: who asks, what the knowledge base
 * holds, and which blocks and alerts to show. The base class supplies the store, the configuration
 * and the request helpers used here. Most loads follow one pattern: an action goes out, and the
 * answer is read from a success action or from the state. Searching needs a portal first, which
 * depends on the language and the filter.
 */
import { inject, Injectable } from '@angular/core';
import { GlossimState } from '@zuv/comp';
import type {
  Article,
  ArticleReference,
  Categorie,
  Entreprise,
  Individu,
  Page,
  ThemeAide,
} from '@zuv/models';
import { catchError, EMPTY, filter, map, type Observable, of, switchMap, take, throwIfEmpty } from 'rxjs';
import { AlerteUtilService } from '../core/alerte/alerte-util.service';
import { AlerteRequest } from '../core/alerte/alerte.action';
import type { AlerteRendue } from '../core/alerte/alerte.model';
import { AlerteState } from '../core/alerte/alerte.state';
import { APP_PROVIDER } from '../core/app/app.provider';
import {
  GetArticlesForTopicRequest,
  GetArticlesForTopicSuccess,
  GetTopicsRequest,
  KbSearchRequest,
  KbSearchReset,
  KbSearchSuccess,
} from '../core/egain/kb/egain.action';
import { articleOf, EgainState } from '../core/egain/kb/egain.state';
import { QuestionsFrequentesProvider } from '../core/egain/questions-frequentes/questions-frequentes.provider';
import { GetEntrepriseRequest } from '../core/entreprise/entreprise.action';
import { EntrepriseState } from '../core/entreprise/entreprise.state';
import { AuthState } from '../core/security/auth.state';
import { DisplayContactAction } from '../core/tutorial-help/tutorial-help.action';
import { TutorialHelpProvider } from '../core/tutorial-help/tutorial-help.provider';
import { TutorialHelpState } from '../core/tutorial-help/tutorial-help.state';
import type { FilterTcc } from './help.model';
import { HelpMailbox } from './mailbox/help-mailbox';
import { visibleTutorials } from './tutorials/visible-tutorials';

/** The topic of the questions on the home page of the help. */
const HOME_TOPIC = 'K9RW_AIDE';

/** The help centre and its secure mailbox. A stream gives one answer or fails, unless it says otherwise. */
@Injectable()
export class HelpProviderImpl extends HelpMailbox {
  private readonly app = inject(APP_PROVIDER);
  private readonly questions = inject(QuestionsFrequentesProvider);
  private readonly tutorials = inject(TutorialHelpProvider);
  private readonly alertes = inject(AlerteUtilService);

  // Who asks

  get individu(): Individu | undefined {
    return this.app.individu;
  }

  get tcc(): string | undefined {
    return this.config.configTCC;
  }

  /** Once the record is there. */
  getIndividu(): Observable<Individu> {
    return this.app.getIndividu().pipe(take(1));
  }

  /** His main company, else the first of the others. Nothing comes when it can't be loaded. */
  getEntreperise(): Observable<Entreprise> {
    return this.getIndividu().pipe(
      switchMap(({ idEntreprise, entreprisesDto }) => {
        // `||` and not `??`, so an empty identifier also moves on to the first company of the
        // list. Without that one either, the stream ends and no request is sent.
        const id = idEntreprise || entreprisesDto[0]?.idEntreprise;
        if (!id) return EMPTY;
        this.tryDispatch(new GetEntrepriseRequest({ id }));
        // The state may have nothing for this company until the request is answered; the filter
        // below holds that undefined back.
        return this.store.select(EntrepriseState.getEntreprise(id));
      }),
      filter(entreprise => !!entreprise),
    );
  }

  hasPermission(permission: string): boolean {
    // False without a session, and also for a session without a list of permissions.
    return !!this.store.selectSnapshot(AuthState.authentication)?.permissions?.includes(permission);
  }

  isAgentCloneur(): Observable<boolean> {
    // Follows the session, so it emits false before the sign-in is known and again when the
    // session changes.
    return this.store.select(AuthState.authentication).pipe(map(session => !!session?.agentCloneur));
  }

  // The knowledge base

  /** Null in a language that the base doesn't speak. Fails while it is closed. */
  getPortailId(filterTcc: FilterTcc): Observable<string | null> {
    // A source that ends without any portals would leave the caller with neither value nor error;
    // `throwIfEmpty` turns that into a failure.
    return this.questions.getKb().pipe(
      map(portals => {
        // The order counts: the first portal serves "zuv", the second "ezq". With ["A", "B"],
        // "ezq" gives "B"; with ["A"] alone, both filters give "A"; with no entry for the
        // language, both are null.
        const [first = null, second = first] = portals[this.questions.getActiveLng()] ?? [];
        return filterTcc === 'ezq' ? second : first;
      }),
      throwIfEmpty(),
    );
  }

  loadPopularQuestions(portalId: string): Observable<ArticleReference[]> {
    // Here too an end without an answer becomes an error, so a page can tell it from an empty
    // list.
    return this.questions.getArticlesPopulaires({ topicType: HOME_TOPIC, portalId }).pipe(throwIfEmpty());
  }

  initSearch(): void {
    this.store.dispatch(new KbSearchReset());
  }

  /** Also shows the contact block. The two streams below then follow its results. */
  search(
    query: string,
    page: number,
    pageSize = 10,
    filterTcc: FilterTcc = 'zuv',
  ): Observable<KbSearchSuccess> {
    // Runs when the method is called, not on subscription: the contact block shows even if the
    // search then fails.
    this.displayContact();
    // A null portal is dropped, so the stream ends without a result and no search is sent. A
    // closed base still fails, as `getPortailId` does.
    return this.getPortailId(filterTcc).pipe(
      filter(portalId => portalId !== null),
      switchMap(portalId =>
        this.requests.ask(new KbSearchRequest(query, portalId, page, pageSize), KbSearchSuccess),
      ),
    );
  }

  getSearchResult(): Observable<ArticleReference[]> {
    return this.currentSearch().pipe(map(({ list }) => list));
  }

  getSearchPageInfo(): Observable<Page<unknown>['paginationInfo']> {
    return this.currentSearch().pipe(map(({ paginationInfo }) => paginationInfo));
  }

  private currentSearch(): Observable<Page<ArticleReference>> {
    // Shared by the list and the paging, so both read the same search. Before a search there is
    // none, and nothing is emitted.
    return this.store.select(EgainState.search).pipe(filter(search => !!search));
  }

  loadArticle(articleId: string | number, portalId: string): Observable<Article> {
    return articleOf(this.store, { articleId, portalId });
  }

  getTopTopics(portalId: string): Observable<ThemeAide[]> {
    // The dispatch emits once the action's handlers are done; only then is the state read. It can
    // hold the trees of several portals, hence the lookup by portal. If none is found, the stream
    // ends without a value.
    return this.store.dispatch(new GetTopicsRequest(portalId)).pipe(
      map(() => this.store.selectSnapshot(EgainState.topics).find(({ portal }) => portal === portalId)?.tree),
      filter(tree => !!tree),
    );
  }

  getArticlesByTopicId(topicId: string, portalId: string): Observable<ArticleReference[]> {
    // The answer is taken from the success action itself and not from the state.
    return this.requests
      .ask(new GetArticlesForTopicRequest(topicId, portalId), GetArticlesForTopicSuccess)
      .pipe(map(({ payload }) => payload));
  }

  // The blocks of the home page

  isTutoDisplayed(): Observable<boolean> {
    // Only a list that loaded and is empty hides the block; a failed load shows it.
    return visibleTutorials(this.tutorials).pipe(
      map(lines => lines.length > 0),
      // Their own page says that they did not load, and can try again.
      catchError(() => of(true)),
    );
  }

  isContactDisplayed(): Observable<boolean> {
    return this.store.select(TutorialHelpState.contactDisplayed);
  }

  displayContact(): void {
    this.store.dispatch(new DisplayContactAction());
  }

  loadAlertes(codes: readonly string[] | null, categories: readonly Categorie[]): void {
    // The language is read at the moment of the call: after a change of language, the alerts must
    // be asked for again.
    const lang = this.store.selectSnapshot(GlossimState.languageCode);
    // Null, which stands for no choice of codes, becomes undefined in the request.
    this.store.dispatch(new AlerteRequest({ lang, categories, codes: codes ?? undefined }));
  }

  getAlertes(code: string | null, categorie: Categorie): Observable<AlerteRendue[]> {
    // Only reads: `loadAlertes` sends the request, and this stream follows the state, so the two
    // can be called in either order. A null code keeps the whole category; a code keeps only its
    // own alerts, before they are turned into their displayed form.
    return this.store.select(AlerteState.getAlerteByCategorie(categorie)).pipe(
      map(alertes => alertes.filter(alerte => !code || alerte.code === code)),
      this.alertes.transformAlertes(),
    );
  }
}
