import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Article, type ArticleReference, PATHS } from '@zuv/models';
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

  getArticle(portail: string, id: string): Observable<Article> {
    return this.http.get<Article>(this.url(PATHS.kbArticle, { portail, id }));
  }
}
