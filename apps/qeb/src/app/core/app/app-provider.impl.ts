import { inject, Injectable } from '@angular/core';
import { GLOSSIM_PROVIDER, GlossimSetLanguageAction, GlossimState } from '@zuv/comp';
import type { Article, EnteteMessage, Page } from '@zuv/models';
import { ResourceService } from '@zuv/services';
import { frenchTime, splitInfoTrafic } from '@zuv/utils';
import {
  catchError,
  defaultIfEmpty,
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  firstValueFrom,
  map,
  type Observable,
  of,
  shareReplay,
  switchMap,
  take,
} from 'rxjs';
import { SetTag, TagService } from '../atinternet';
import type * as Help from '../help-states';
import { SaverStores } from '../saver-stores';
import {
  AppIsLoading,
  AppSetBaseUrl,
  AppShowSnackBar,
  GetTokenForReinitPwd,
  GetTokenForReinitPwdSuccess,
  type SnackBar,
} from './app.action';
import { AppSignIn } from './app-sign-in';
import type { TagClick, TagPage } from '../atinternet/tag.model';
import { AppService } from './app.service';
import { AppState } from './app.state';

/**
 * The application-wide facade: navigation, loading, session, saver and feature switches.
 * Members that dispatch act when they are called, not when somebody listens.
 */
@Injectable()
export class AppProviderImpl extends AppSignIn {
  private readonly service = inject(AppService);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly resources = inject(ResourceService);
  private readonly tags = inject(TagService);
  private infoTrafic?: { lng: string; content$: Observable<{ title: string; body: string }> };

  readonly tag = { click: (click: TagClick) => this.tags.click(click) };

  get loading(): boolean {
    return this.store.selectSnapshot(AppState.loading);
  }

  get activeLng(): string {
    return this.store.selectSnapshot(GlossimState.activeLng);
  }

  /** Back-end address in use, without a trailing slash. */
  get url(): string {
    return this.store.selectSnapshot(AppState.baseUrl);
  }

  setLoading(loading: boolean): Observable<void> {
    return this.store.dispatch(new AppIsLoading(loading));
  }

  isLoading(): Observable<boolean> {
    return this.store.select(AppState.loading);
  }

  /** Without a message the one on screen goes. */
  showSnackBar(bar?: SnackBar): void {
    this.store.dispatch(new AppShowSnackBar(bar));
  }

  setBaseUrl(domain: string): Observable<void> {
    return this.store.dispatch(new AppSetBaseUrl(domain));
  }

  async initGlossim(): Promise<true> {
    const language = await this.glossim.initiI18NOptions();
    await firstValueFrom(this.store.dispatch(new GlossimSetLanguageAction(language)));
    return true;
  }

  setTc_vars(page: TagPage): void {
    this.store.dispatch(new SetTag(page));
  }

  /** As a data URL. An address that doesn't begin with "http" is one of the back end. */
  getBlobResource(address: string): Observable<string> {
    return this.resources.getBlobResource(address);
  }

  loadExternalContent(name: string): Observable<string> {
    return this.service.externalContent(name, this.activeLng);
  }

  /** There are news that the saver has not read. */
  getHeadersnews(): Observable<boolean> {
    return this.getIndividu().pipe(
      map(({ dtDerNewsLue }) => frenchTime(dtDerNewsLue ?? 0)),
      distinctUntilChanged(),
      switchMap(lastRead =>
        this.service.getActualites().pipe(
          map(news => news.some(({ date }) => frenchTime(date) > lastRead)),
          catchError(() => of(false)),
        ),
      ),
    );
  }

  /** One page of the secure mailbox, received or sent; pages count from 1. */
  getHeaderssmb(page: number): Observable<Page<EnteteMessage>> {
    return this.askHelp(help => help.receivedPage(this.store, page));
  }

  getSentsmb(page: number): Observable<Page<EnteteMessage>> {
    return this.askHelp(help => help.sentPage(this.store, page));
  }

  getArticle(article: { articleId: string | number; portalId: string }): Observable<Article> {
    return this.askHelp(help => help.articleOf(this.store, article));
  }

  /** The slices of the help are no part of the first page: they load with the first question. */
  private askHelp<T>(ask: (help: typeof Help) => Observable<T>): Observable<T> {
    return this.getAuthToken().pipe(
      filter(Boolean),
      take(1),
      switchMap(() => this.injector.get(SaverStores).load('help')),
      switchMap(() => import('../help-states')),
      switchMap(ask),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  }

  /** While somebody listens, stores how his plans split for the retirement assessment. */
  disptachUpdateAvoirs(): Observable<unknown> {
    return defer(() => this.injector.get(SaverStores).load('journeys')).pipe(
      switchMap(() => import('../journey-states')),
      switchMap(slices => slices.followAvoirs(this.store)),
    );
  }

  /** The knowledge base answers, and in the saver's language. */
  canAccessKb(): Observable<boolean> {
    return defer(() => import('../egain/questions-frequentes/questions-frequentes.provider')).pipe(
      map(module => this.injector.get(module.QuestionsFrequentesProvider)),
      switchMap(help => help.getKb().pipe(map(portals => !!portals[help.getActiveLng()]?.length))),
      defaultIfEmpty(false),
      catchError(() => of(false)),
    );
  }

  /** Only when there is something to tell. A failed load is tried again by the next who asks. */
  getInfoTrafic(clearCache = false): Observable<{ title: string; body: string }> {
    const lng = this.activeLng;
    if (clearCache || this.infoTrafic?.lng !== lng) {
      const content$ = this.loadExternalContent('info_trafic').pipe(
        map(splitInfoTrafic),
        filter(({ title, body }) => !!title && !!body),
        shareReplay(1),
        catchError(() => EMPTY),
      );
      this.infoTrafic = { lng, content$ };
    }
    return this.infoTrafic.content$;
  }

  getAppToUpdateInfo(): Observable<{ title: string; body: string; key: true }> {
    return this.getAppObsolete().pipe(
      filter(Boolean),
      map(() => ({
        title: 'ui.component.trafic_info.app_update.title',
        body: 'ui.component.trafic_info.app_update.body',
        key: true,
      })),
    );
  }

  getReinitPwdToken(token: string): Observable<string> {
    return this.requests
      .ask(new GetTokenForReinitPwd(token), GetTokenForReinitPwdSuccess)
      .pipe(map(({ payload }) => payload.urlRedirect));
  }
}
