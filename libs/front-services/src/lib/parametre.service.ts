import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type LegalParameterEnum, PATHS } from '@zuv/models';
import { queryList } from '@zuv/utils';
import type { Observable } from 'rxjs';
import { backEndUrl } from './api-config';

/** Amounts that the law sets. */
@Injectable({ providedIn: 'root' })
export class ParametreService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** Today's, or those of a day "yyyy-MM-dd". */
  getLegalParameters(
    codes: LegalParameterEnum[],
    date?: string,
  ): Observable<{ code: string; valeur: number }[]> {
    const day = date ? `&date=${encodeURIComponent(date)}` : '';
    return this.http.get<{ code: string; valeur: number }[]>(
      `${this.url(PATHS.parametreLegal)}?code=${queryList(codes)}${day}`,
    );
  }
}
