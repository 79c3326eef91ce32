/*
 * Relays card payment demands to the back end and hands back the string it answers, which is the
 * way in to the provider. Whether an operation was paid is a separate question, asked by its
 * reference.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type EtatCb, VERSEMENT_PATHS } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import type { Observable } from 'rxjs';
import type { DemandeCbJyx, DemandeCbStandard } from './paiement-cb.action';

/** The card providers, as the back end relays them. They send the saver back to the application that names itself. */
@Injectable({ providedIn: 'root' })
export class PrestaCbService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  callPrestaCB(demande: DemandeCbStandard): Observable<string> {
    return this.call(VERSEMENT_PATHS.prestaCb, demande);
  }

  callPrestaCBJyx(demande: DemandeCbJyx): Observable<string> {
    return this.call(VERSEMENT_PATHS.prestaCbJyx, demande);
  }

  getEtat(reference: string): Observable<EtatCb> {
    return this.http.get<EtatCb>(this.url(VERSEMENT_PATHS.etatCb, { reference }));
  }

  private call(path: string, demande: object): Observable<string> {
    // `application` is spread last, so it wins over a field of that name in the demand. The origin
    // has no path or query. The answer is read as JSON, so it must be a JSON string.
    return this.http.post<string>(this.url(path), { ...demande, application: location.origin });
  }
}
