import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PATHS } from '@zuv/models';
import { catchError, map, type Observable, of } from 'rxjs';
import { backEndUrl } from '../api-config';

interface Aggregates {
  aggregates?: { data?: { value?: number }[] }[];
}

/** The savings-aggregation partner. */
@Injectable({ providedIn: 'root' })
export class IndividuWesaveService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** What the saver holds there; 0 for nothing and for an amount that can't be read. */
  getEncour(): Observable<number> {
    return this.http.get<Aggregates | null>(this.url(PATHS.wesave)).pipe(
      map(answer => answer?.aggregates?.[0]?.data?.[0]?.value ?? 0),
      catchError(() => of(0)),
    );
  }

  getSsoToken(): Observable<{ token: string }> {
    return this.http.get<{ token: string }>(this.url(PATHS.wesaveToken));
  }

  getConsentementWesave(): Observable<unknown> {
    return this.http.get(this.url(PATHS.wesaveConsentement));
  }

  /** The saver has opened the partner's service. */
  postAccess(): Observable<unknown> {
    return this.http.post(this.url(PATHS.wesaveAcces), null);
  }
}
