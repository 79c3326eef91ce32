import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Contributions, PATHS } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class ContributionsService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** What came in during a year. */
  getContributions(annee: number): Observable<Contributions> {
    return this.http.get<Contributions>(this.url(PATHS.contributions), { params: { annee } });
  }
}
