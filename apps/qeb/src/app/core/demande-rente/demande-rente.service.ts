/*
 * Makes the two back-end calls of an annuity request: one finds the sub-type that the answers lead
 * to, the other submits the request. Both address the contract through `pathParams`.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PATHS } from '@zuv/models';
import { backEndUrl, expecting } from '@zuv/services';
import type { Observable } from 'rxjs';
import type { ContractPath, RenteFlags } from './demande-rente.model';

@Injectable({ providedIn: 'root' })
export class DemandeRenteService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  postDemandeRente(pathParams: ContractPath, bodyParams: object): Observable<{ referenceOp: string }> {
    // `expecting` states the shape wanted of the answer: a `referenceOp` that is a string.
    return this.http.post<{ referenceOp: string }>(this.url(PATHS.rente, pathParams), bodyParams, {
      context: expecting({ referenceOp: 'string' }),
    });
  }

  getSousTypeRente(
    pathParams: ContractPath,
    { flagAdherentCfe, flagResFisc, flagReversion }: RenteFlags,
  ): Observable<{ sousType: string }> {
    // The flags are picked one by one, so extra fields of the object passed in stay out of the
    // query, and their order in it is fixed.
    return this.http.get<{ sousType: string }>(this.url(PATHS.sousTypeRente, pathParams), {
      params: { flagAdherentCfe, flagResFisc, flagReversion },
    });
  }
}
