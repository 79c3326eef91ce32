import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Actualite, START_PATHS } from '@zuv/models';
import { backEndUrl, keepOnNavigation } from '@zuv/services';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class AppService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** Where the short link of a password reset leads. */
  resolveShortLink(token: string): Observable<{ urlRedirect: string }> {
    return this.http.get<{ urlRedirect: string }>(this.url(START_PATHS.shorty, { token }), {
      context: keepOnNavigation(),
    });
  }

  getActualites(): Observable<Actualite[]> {
    return this.http.get<Actualite[]>(this.url(START_PATHS.actualites), { context: keepOnNavigation() });
  }

  /** A page of the account keeper, as HTML. */
  externalContent(name: string, locale: string): Observable<string> {
    return this.http.get(this.url(START_PATHS.externalContent, { name }), {
      params: { locale },
      responseType: 'text',
      context: keepOnNavigation(), // some are kept and shown by several pages
    });
  }
}
