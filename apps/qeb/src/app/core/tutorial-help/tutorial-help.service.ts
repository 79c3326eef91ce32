import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type ConfigurationAide, PATHS, type RessourceAide } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import { getHttpParamsFromObject } from '@zuv/utils';
import type { Observable } from 'rxjs';

export interface AideParams {
  /** A journey; without one the whole help centre is meant. */
  ressource?: string;
}

@Injectable({ providedIn: 'root' })
export class TutorialHelpService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getConfigHelp(params: AideParams & { ressource: string }): Observable<RessourceAide>;
  getConfigHelp(params: AideParams): Observable<ConfigurationAide>;
  getConfigHelp(params: AideParams): Observable<ConfigurationAide | RessourceAide> {
    return this.http.get<ConfigurationAide | RessourceAide>(this.url(PATHS.aideConfig), {
      params: getHttpParamsFromObject(params),
    });
  }
}
