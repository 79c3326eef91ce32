import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PATHS, type PositionDispositif } from '@zuv/models';
import { getHttpParamsFromObject } from '@zuv/utils';
import type { Observable } from 'rxjs';
import { backEndUrl } from './api-config';

/** What the saver holds, and what he pays in and takes out. */
@Injectable({ providedIn: 'root' })
export class VersementRachatService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** The plans of one company, or of all; today, or as they were on a day ("dd/MM/yyyy"). */
  getDispositifs(
    idEnt: string | null | undefined,
    idEntWexIl: string | null | undefined,
    codeLangueIso2: string,
    flagUrlFicheFonds?: boolean,
    date?: string,
    casGestion?: string,
  ): Observable<{ listPositionsSalarieDispositifsDto: PositionDispositif[] }> {
    const query = { idEnt, idEntWexIl, codeLangueIso2, flagUrlFicheFonds, date, casGestion };
    return this.http.get<{ listPositionsSalarieDispositifsDto: PositionDispositif[] }>(
      this.url(PATHS.dispositifs),
      { params: getHttpParamsFromObject(query) },
    );
  }
}
