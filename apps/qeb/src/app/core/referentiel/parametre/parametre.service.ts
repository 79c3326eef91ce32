import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PATHS, type ValeurListe } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import { getHttpParamsFromObject } from '@zuv/utils';
import { map, type Observable } from 'rxjs';

/** Lists of values that the back office keeps. */
@Injectable({ providedIn: 'root' })
export class ParametreService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** Null when the back office has no such list. */
  getListByType({ type, ...filter }: { type: string; limit?: number }): Observable<ValeurListe[] | null> {
    return this.http
      .get<{ data?: { listeValeursDto: ValeurListe[] } | null }>(this.url(PATHS.listeValeurs, { type }), {
        params: getHttpParamsFromObject(filter),
      })
      .pipe(map(({ data }) => data?.listeValeursDto ?? null));
  }
}
