/*
 * Fetches the saver's subscriptions to the managed allocation with one GET. The observable is
 * cold, so nothing is sent until a caller subscribes, and each subscription sends a new request.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type AbonnementWexil, PATHS } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import type { Observable } from 'rxjs';

/** The managed allocation of savings plans. */
@Injectable({ providedIn: 'root' })
export class WexilService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getProjetsWexil(): Observable<AbonnementWexil[]> {
    return this.http.get<AbonnementWexil[]>(this.url(PATHS.wexilAbonnements));
  }
}
