/*
 * Reads the saver's incoming transfer requests and posts new ones, for a contract or without one.
 */
import { HttpClient, type HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type DemandeTransfertEntrant, TRANSFERT_ENTRANT_PATHS as PATHS } from '@zuv/models';
import { backEndUrl, expecting } from '@zuv/services';
import type { Observable } from 'rxjs';
import type { BodyParamsDTE, PathParamsDTE } from './demande-transfert-entrant.model';

@Injectable({ providedIn: 'root' })
export class DemandeTransfertEntrantService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /**
   * The context lets a caller set options for this one call; the state uses it for the look around
   * a submission.
   */
  getDemandes(context?: HttpContext): Observable<DemandeTransfertEntrant[]> {
    return this.http.get<DemandeTransfertEntrant[]>(this.url(PATHS.demandes), { context });
  }

  postDemande(body: BodyParamsDTE, contrat?: PathParamsDTE): Observable<DemandeTransfertEntrant> {
    // The contract's presence alone decides the address. Without one, the post goes to the same
    // path that the list is read from.
    const url = contrat ? this.url(PATHS.demandeContrat, { ...contrat }) : this.url(PATHS.demandes);
    return this.http.post<DemandeTransfertEntrant>(url, body, {
      context: expecting({ referenceDS: 'string' }),
    });
  }
}
