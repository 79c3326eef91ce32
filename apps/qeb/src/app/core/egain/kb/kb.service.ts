import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Article, type ArticleReference, type Page, PATHS, type ThemeAide } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import type { Observable } from 'rxjs';

/** The knowledge base, which holds the articles of the help. Every call fails with 503 while it is closed. */
@Injectable({ providedIn: 'root' })
export class KbService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** By language: "fr-FR". A language without a portal has no articles. */
  getPortails(): Observable<Record<string, string[]>> {
    return this.http.get<Record<string, string[]>>(this.url(PATHS.kbPortails));
  }

  /** What savers ask most about a topic. */
  getArticlesPopulaires(portail: string, topicType: string): Observable<ArticleReference[]> {
    return this.http.get<ArticleReference[]>(this.url(PATHS.kbPopulaires, { portail }), {
      params: { topicType },
    });
  }

  /** Pages count from 1. An empty text is refused. */
  search(portail: string, texte: string, page: number, taille: number): Observable<Page<ArticleReference>> {
    return this.http.get<Page<ArticleReference>>(this.url(PATHS.kbRecherche, { portail }), {
      params: { texte, page, taille },
    });
  }

  getTopics(portail: string): Observable<ThemeAide[]> {
    return this.http.get<ThemeAide[]>(this.url(PATHS.kbThemes, { portail }));
  }

  getArticlesForTopic(portail: string, id: string): Observable<ArticleReference[]> {
    return this.http.get<ArticleReference[]>(this.url(PATHS.kbThemeArticles, { portail, id }));
  }

  getArticle(portail: string, id: string): Observable<Article> {
    return this.http.get<Article>(this.url(PATHS.kbArticle, { portail, id }));
  }
}
