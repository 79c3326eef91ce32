import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PATHS } from '@zuv/models';
import type { Observable } from 'rxjs';
import { backEndUrl } from '../api-config';

@Injectable({ providedIn: 'root' })
export class IndividuBiometricsService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  putBiometrics(body: object): Observable<unknown> {
    return this.http.put(this.url(PATHS.biometrics), body);
  }
}
