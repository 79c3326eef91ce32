/*
 * Makes the HTTP calls for a simulated payment and for the matching rules. Both the provider and
 * `SimulationAbondementState` build their calls here.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  type ReglesAbondement,
  type SimulationAbondement,
  type SimulationAbondementParams,
  VERSEMENT_PATHS,
} from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class SimulationAbondementService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /**
   * The company is taken out of the parameters for the URL; the remaining fields alone form the
   * body.
   */
  postSimulation({ idEnt, ...payment }: SimulationAbondementParams): Observable<SimulationAbondement> {
    return this.http.post<SimulationAbondement>(
      this.url(VERSEMENT_PATHS.abondementSimulation, { idEnt }),
      payment,
    );
  }

  /**
   * Company and sub-plan are part of the path, while origin and frame go as query parameters that
   * narrow down the rules.
   */
  getRegles(idEnt: string, idDispositif: string, oav: string, cadre: string): Observable<ReglesAbondement> {
    return this.http.get<ReglesAbondement>(
      this.url(VERSEMENT_PATHS.abondementRegles, { idEnt, idDispositif }),
      {
        params: { oav, cadre },
      },
    );
  }
}
