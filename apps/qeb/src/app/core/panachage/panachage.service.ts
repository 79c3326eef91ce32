import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Affiliation, VERSEMENT_PATHS } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class PanachageService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getAffiliations(): Observable<Affiliation[]> {
    return this.http.get<Affiliation[]>(this.url(VERSEMENT_PATHS.affiliations));
  }
}
