/*
 * Fetches the saver's employments. The call names no saver, and the answer stays wrapped in
 * `salarieDto`, the form that the success actions carry.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PATHS, type Salarie } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class SalariesService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getSalaries(): Observable<{ salarieDto: Salarie[] }> {
    return this.http.get<{ salarieDto: Salarie[] }>(this.url(PATHS.salaries));
  }
}
