import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type DateVl, PATHS, type PositionFonds } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import { getHttpParamsFromObject, queryList } from '@zuv/utils';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class FondService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** The fund itself, without what the saver holds of it. */
  getFond(idFond: string): Observable<PositionFonds> {
    return this.http.get<PositionFonds>(this.url(PATHS.fonds, { idFond }));
  }

  /** When orders on these funds are carried out: the next ones, or those announced on a day. */
  getFondsVl(idsFonds: readonly string[], dtAnnonce?: string | null): Observable<DateVl[]> {
    return this.http.get<DateVl[]>(`${this.url(PATHS.fondsDateVl)}?listeId=${queryList(idsFonds)}`, {
      params: getHttpParamsFromObject({ dtAnnonce }),
    });
  }
}
