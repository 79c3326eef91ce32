/*
 * Makes the HTTP calls behind `AbondementState`: two reads and one calculation by POST, each with
 * the company in the URL. It holds no answers and handles no errors, so a failure reaches the
 * action handler that subscribed.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  type Abondement,
  type DispositifAbondable,
  type OptimisationParams,
  type OptimisationVersement,
  PATHS,
} from '@zuv/models';
import { backEndUrl, expecting } from '@zuv/services';
import { map, type Observable } from 'rxjs';

/** What a company adds to the payments of its employees. */
@Injectable({ providedIn: 'root' })
export class AbondementService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getAbondement(idEnt: string): Observable<Abondement> {
    return this.http.get<Abondement>(this.url(PATHS.abondement, { idEnt }), {
      context: expecting({ instructionsAbondement: [{}] }),
    });
  }

  /** The company's plans that receive matching. */
  getDispositifsAbondables(idEnt: string): Observable<DispositifAbondable[]> {
    // The list comes wrapped in an object; callers get the bare array.
    return this.http
      .get<{ dispositifs: DispositifAbondable[] }>(this.url(PATHS.abondementDispositifs, { idEnt }), {
        context: expecting({ dispositifs: [{}] }),
      })
      .pipe(map(({ dispositifs }) => dispositifs));
  }

  postOptimisation(
    idEnt: string,
    idOpeInd: string,
    parameters: OptimisationParams,
  ): Observable<OptimisationVersement> {
    // `idOpeInd` and the parameters end up side by side in one flat body. The parameters are
    // spread last, so a field of the same name among them would win.
    return this.http.post<OptimisationVersement>(this.url(PATHS.abondementOptimisation, { idEnt }), {
      idOpeInd,
      ...parameters,
    });
  }
}
