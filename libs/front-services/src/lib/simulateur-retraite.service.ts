import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  type Abonnement,
  type Commission,
  type EventSimulation,
  type PageSapiendo,
  type SapiendoParams,
  SIMULATEUR_PATHS,
} from '@zuv/models';
import type { Observable } from 'rxjs';
import { backEndUrl } from './api-config';
import { expecting, type Shape } from './http/unreadable-answer';

/** The retirement assessment: the way to the partner, and the payment of its levels. */
@Injectable({ providedIn: 'root' })
export class SimulateurRetraiteService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** `message` is the identifier of the event. */
  createEventSimulation(produit: EventSimulation): Observable<{ message: string }> {
    return this.post(SIMULATEUR_PATHS.evenement, { produit }, { message: 'string' });
  }

  redirectSimulateurRetraite(body: SapiendoParams): Observable<PageSapiendo> {
    return this.post(SIMULATEUR_PATHS.redirection, body, { url: 'string' });
  }

  upgrade(service: string, returnUrl: string, token: string, body: SapiendoParams): Observable<PageSapiendo> {
    return this.post(SIMULATEUR_PATHS.upgrade, { service, returnUrl, token, body }, { url: 'string' });
  }

  /** Without a type, it is paid by direct debit. */
  postFacturationAbonnement(
    nomProduitAbonnement: Abonnement,
    typeFacturation?: 'CB',
  ): Observable<Commission> {
    return this.http.post<Commission>(this.url(SIMULATEUR_PATHS.facturation), {
      nomProduitAbonnement,
      typeFacturation,
    });
  }

  /** Gives the card provider's form, as HTML. */
  callPrestaCBSapiendo(
    idCommission: string | undefined,
    idTransaction: string | undefined,
    montant: number | null,
    langue: string,
    email: string | null | undefined,
  ): Observable<string> {
    const body = { idCommission, idTransaction, montant, langue, email, application: location.origin };
    return this.http.post<string>(this.url(SIMULATEUR_PATHS.paiementCb), body);
  }

  private post<Answer>(path: string, body: object, shape: Shape) {
    return this.http.post<Answer>(this.url(path), body, { context: expecting(shape) });
  }
}
