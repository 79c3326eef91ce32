import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type CompartimentPer, type GrillePilotage, PATHS } from '@zuv/models';
import { backEndUrl, repeatable } from '@zuv/services';
import { getHttpParamsFromObject } from '@zuv/utils';
import type { Observable } from 'rxjs';

export interface GraphePilotePerParams {
  /** The contract. */
  id: string;
  numAffilie: string;
}

export interface GraphePilotePanachageParams {
  numContrat: string;
  numAffilie: string;
  codeCompartiment: string;
  profilDeRisque: string;
}

/** What the saver chooses for a managed part. */
export interface OptionsPilotage {
  /** Code of the risk profile. */
  profil: string;
  /** "MM/yyyy"; none where the profile alone decides. */
  horizon?: string;
}

/** How managed parts move from risk to safety. */
@Injectable({ providedIn: 'root' })
export class GraphePiloteService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** For the saved choice, or for another profile, then with another horizon ("dd/MM/yyyy") if given. */
  getGraphPilote(
    idDispositif: string,
    profilDeRisque?: string | null,
    dateHorizon?: string | null,
  ): Observable<GrillePilotage> {
    const query = profilDeRisque ? { profil: profilDeRisque, dateHorizon: dateHorizon || null } : {};
    return this.http.get<GrillePilotage>(this.url(PATHS.graphPilote, { idDispositif }), {
      params: getHttpParamsFromObject(query),
    });
  }

  /** Every managed compartment of a retirement contract. */
  getGraphPilotePer({
    id,
    numAffilie,
  }: GraphePilotePerParams): Observable<{ compartiments: CompartimentPer[] }> {
    return this.http.get<{ compartiments: CompartimentPer[] }>(
      this.url(PATHS.perCompartiments, { idContrat: id, numAffilie }),
    );
  }

  /** One compartment as it would be under a risk profile. */
  getGraphPilotePanachage(params: GraphePilotePanachageParams): Observable<CompartimentPer> {
    const { numContrat, numAffilie, codeCompartiment, profilDeRisque } = params;
    return this.http.get<CompartimentPer>(
      this.url(PATHS.perGrillePilotee, { numContrat, numAffilie, codeCompartiment, profilDeRisque }),
      { params: { codeLangueIso2: 'fr' } }, // these grids exist in French alone
    );
  }

  putOptionsPilotage(idDispositif: string, pilotedOptions: OptionsPilotage): Observable<unknown> {
    return this.http.put(this.url(PATHS.optionsPilotage, { idDispositif }), pilotedOptions, {
      context: repeatable(),
    });
  }
}
