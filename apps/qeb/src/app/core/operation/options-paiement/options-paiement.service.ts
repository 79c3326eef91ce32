import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type OptionsPaiement, PATHS } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import { getHttpParamsFromObject } from '@zuv/utils';
import type { Observable } from 'rxjs';

/** The bonus that is to be paid. */
export interface OptionsPaiementParams {
  idOpeInd?: string | null;
  montantBrutOi?: number | null;
}

@Injectable({ providedIn: 'root' })
export class OptionsPaiementService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getOptionsPaiement(idEnt: string, params: OptionsPaiementParams = {}): Observable<OptionsPaiement> {
    const { idOpeInd, montantBrutOi } = params;
    const query = idOpeInd || montantBrutOi ? { idOpeInd, montantBrutOi } : {};
    return this.http.get<OptionsPaiement>(this.url(PATHS.optionsPaiement, { idEnt }), {
      params: getHttpParamsFromObject(query),
    });
  }
}
