/*
 * Sends voluntary payments to the back end, and lists or deletes the scheduled ones. Each method
 * builds its address with `url` from `VERSEMENT_PATHS` and returns the cold observable of
 * `HttpClient`: nothing leaves before someone subscribes, and a second subscription sends the
 * request, so also the order, again. The three methods that create a payment pass `RECORDED` along
 * as the expected form of the answer. The simulation and the check pass none, so their result
 * types are claims for the compiler alone.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  type CheckLcbft,
  type CheckLcbftParams,
  type SimulationTarification,
  type SimulationTarificationParams,
  VERSEMENT_PATHS,
  type VersementEnregistre,
  type VersementProgramme,
} from '@zuv/models';
import { backEndUrl, expecting, oneOf } from '@zuv/services';
import type { Observable } from 'rxjs';
import type { OrdreConfirme } from './versement-rachat.action';

/** A payment that is recorded has a reference: an operation, a schedule and an insurer's payment each name it otherwise. */
export const RECORDED = oneOf(
  { idOpeInd: 'string' },
  { idOperation: 'string' },
  { referenceOperation: 'string' },
);

/** Voluntary payments. They are no part of `VersementRachatService`, which the home page loads. */
@Injectable({ providedIn: 'root' })
export class VersementService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  postSimulationTarification(payment: SimulationTarificationParams): Observable<SimulationTarification> {
    return this.http.post<SimulationTarification>(this.url(VERSEMENT_PATHS.tarification), payment);
  }

  checkLCBFT(payment: CheckLcbftParams): Observable<CheckLcbft> {
    return this.http.post<CheckLcbft>(this.url(VERSEMENT_PATHS.lcbft), payment);
  }

  createVVE(order: OrdreConfirme): Observable<VersementEnregistre> {
    return this.http.post<VersementEnregistre>(this.url(VERSEMENT_PATHS.exceptionnel), order, {
      context: expecting(RECORDED),
    });
  }

  /**
   * Posts to the same `programmes` path that `getVVP` reads; only the HTTP verb tells them apart.
   */
  createVVP(order: OrdreConfirme): Observable<VersementEnregistre> {
    return this.http.post<VersementEnregistre>(this.url(VERSEMENT_PATHS.programmes), order, {
      context: expecting(RECORDED),
    });
  }

  createVPeruPercola(order: OrdreConfirme): Observable<VersementEnregistre> {
    return this.http.post<VersementEnregistre>(this.url(VERSEMENT_PATHS.peruPercola), order, {
      context: expecting(RECORDED),
    });
  }

  getVVP(): Observable<VersementProgramme[]> {
    return this.http.get<VersementProgramme[]>(this.url(VERSEMENT_PATHS.programmes));
  }

  /**
   * Unlike the two methods above that share `programmes`, this one fills the identifier into the
   * singular `programme` path.
   */
  deleteVVP(idOperation: string): Observable<void> {
    return this.http.delete<void>(this.url(VERSEMENT_PATHS.programme, { idOperation }));
  }
}
