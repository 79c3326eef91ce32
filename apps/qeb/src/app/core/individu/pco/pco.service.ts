import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PATHS, type Pco } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import { map, type Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class PcoService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** The service request that goes with it is cancelled too. */
  cancelPco(idPco: string): Observable<unknown> {
    return this.http.delete(this.url(PATHS.pcoCancel, { idPco }), {
      params: { cancelDemSrv: true, canalMaj: 'INTERNET' },
    });
  }

  getPco(type: string): Observable<Pco[]> {
    return this.http
      .get<{ listeIndividuPcoDto: Pco[] }>(this.url(PATHS.pco), { params: { typeActivite: type } })
      .pipe(map(({ listeIndividuPcoDto }) => listeIndividuPcoDto));
  }
}
