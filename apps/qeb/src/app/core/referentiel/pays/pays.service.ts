import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PATHS, type Pays } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class PaysService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getPays(): Observable<Pays[]> {
    return this.http.get<Pays[]>(this.url(PATHS.pays));
  }
}
