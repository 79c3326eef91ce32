import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  type CasRachat,
  type Dette,
  type Operation,
  type OrdreRachat,
  type PositionProgrammable,
  type PositionsEligibles,
  RACHAT_PATHS,
  type RachatParams,
  type RachatProgParams,
  type RachatProgramme,
  type SimulationRachat,
} from '@zuv/models';
import { backEndUrl, expecting } from '@zuv/services';
import { getHttpParamsFromObject } from '@zuv/utils';
import type { Observable } from 'rxjs';

export interface DemandeRachatContrat {
  pathParams: { idContrat: string; numAffilie: string };
  bodyParams: { idSousMotif: string; dateMotif: string; idLotUpload: string | null };
}

const isRecorded = (operations: unknown) => !!(operations as Operation[] | null)?.[0]?.idOpeInd;

@Injectable({ providedIn: 'root' })
export class RachatService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getPosisitionsEligibles(cas: CasRachat): Observable<PositionsEligibles> {
    return this.http.get<PositionsEligibles>(this.url(RACHAT_PATHS.positionsEligibles), {
      params: getHttpParamsFromObject(cas),
    });
  }

  getDettes(query: { statut: string }): Observable<Dette[]> {
    return this.http.get<Dette[]>(this.url(RACHAT_PATHS.dettes), { params: query });
  }

  postSimulationRachat(params: RachatParams): Observable<SimulationRachat> {
    return this.http.post<SimulationRachat>(this.url(RACHAT_PATHS.simulation), params);
  }

  postDemandeRachat(ordre: OrdreRachat): Observable<SimulationRachat> {
    return this.http.post<SimulationRachat>(this.url(RACHAT_PATHS.rachats), ordre, {
      context: expecting({ operationsIndividuellesDto: isRecorded }),
    });
  }

  postDemandeRachatArt83({
    pathParams,
    bodyParams,
  }: DemandeRachatContrat): Observable<{ referenceDS: string }> {
    return this.http.post<{ referenceDS: string }>(
      this.url(RACHAT_PATHS.rachatContrat, pathParams),
      bodyParams,
      { context: expecting({ referenceDS: 'string' }) },
    );
  }

  // Schedules

  getRachatProgrammesPositionsEligibles(): Observable<PositionProgrammable[]> {
    return this.http.get<PositionProgrammable[]>(this.url(RACHAT_PATHS.positionsProgrammables));
  }

  getRachatProgrammes(): Observable<RachatProgramme[]> {
    return this.http.get<RachatProgramme[]>(this.url(RACHAT_PATHS.programmes));
  }

  postDemandeRachatProg(params: RachatProgParams): Observable<RachatProgramme> {
    return this.http.post<RachatProgramme>(this.url(RACHAT_PATHS.programmes), params, {
      context: expecting({ id: 'string' }),
    });
  }

  deleteRachatProgramme(id: string): Observable<unknown> {
    return this.http.delete(this.url(RACHAT_PATHS.programme, { id }));
  }
}
