/*
 * Makes the HTTP calls of the subscription journey, from the price and the target allocation to
 * the validation and the deletion. Identifiers of a plan go into the path, other criteria into the
 * query, and the validation into a body. Each call is sent on subscription, once per subscriber.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  type CibleWexil,
  type CredentialOrSMSCode,
  type PerformanceWexil,
  type ProjectionWexil,
  type ValidationWexil,
  WEXIL_PATHS,
} from '@zuv/models';
import { backEndUrl, expecting } from '@zuv/services';
import type { Observable } from 'rxjs';
import type { DemandeCone, SouhaitWexil } from './wexil-journey.model';

/** Subscribing to the managed allocation. Apart from `WexilService`, which loads with the home page. */
@Injectable({ providedIn: 'root' })
export class WexilJourneyService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /**
   * The price or the name of a mode comes as text in `message`; `readTarif` turns it into a typed
   * price.
   */
  getTarifWexil(idDispositif: string): Observable<{ message?: string | null }> {
    return this.http.get<{ message?: string | null }>(this.url(WEXIL_PATHS.tarif, { idDispositif }));
  }

  getFraisEcretementWexil(params: { idInd: string; idEnt: string }): Observable<{ mtFactureTTC: number }> {
    return this.http.get<{ mtFactureTTC: number }>(this.url(WEXIL_PATHS.fraisEcretement), { params });
  }

  getPerformancesWexil({ idDispositif }: { idDispositif: string }): Observable<PerformanceWexil[]> {
    return this.http.get<PerformanceWexil[]>(this.url(WEXIL_PATHS.performances, { idDispositif }));
  }

  /**
   * Taking `idDispositif` out first keeps it in the path alone; the project, the profile and the
   * date that remain become the query.
   */
  getRepartitionCible({ idDispositif, ...params }: SouhaitWexil): Observable<CibleWexil> {
    return this.http.get<CibleWexil>(this.url(WEXIL_PATHS.repartitionCible, { idDispositif }), {
      params,
      context: expecting({ repartitionCible: [{}], wexIlPosition: [{}], wexIlCible: [{}] }),
    });
  }

  /**
   * The spread makes a plain object, which the type of `params` accepts where it refuses an
   * interface. Any field added to `DemandeCone` therefore lands in the query.
   */
  getProjection(demande: DemandeCone): Observable<ProjectionWexil> {
    return this.http.get<ProjectionWexil>(this.url(WEXIL_PATHS.projection), { params: { ...demande } });
  }

  /** Gives the reference of the operation. */
  validationWexil(body: ValidationWexil & CredentialOrSMSCode): Observable<string> {
    return this.http.post<string>(this.url(WEXIL_PATHS.validation), body, { context: expecting('string') });
  }

  deleteAbonnementWexil({ idDispositif }: { idDispositif: string }): Observable<unknown> {
    return this.http.delete(this.url(WEXIL_PATHS.abonnement, { idDispositif }));
  }
}
