import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PATHS } from '@zuv/models';
import type { Observable } from 'rxjs';
import { backEndUrl } from './api-config';

/** Has the back end make and read tokens, for developers. Only a local back end answers. */
@Injectable({ providedIn: 'root' })
export class JwtSimulatorService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  generateJwt(payload: Record<string, unknown>): Observable<string> {
    return this.http.post(this.url(PATHS.jwtGenerate), { payload }, { responseType: 'text' });
  }

  decryptJwt(token: string): Observable<unknown> {
    return this.http.post(this.url(PATHS.jwtDecrypt), { token });
  }
}
