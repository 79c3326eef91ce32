/*
 * Sends the HTTP calls for bank accounts and mandates, with addresses built from `PATHS` by one
 * shared function. Nothing is sent until a caller subscribes, and each further subscription sends
 * the call again.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PATHS } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import type { Observable } from 'rxjs';
import type { BankDetails, IbanList } from './individu.model';

@Injectable({ providedIn: 'root' })
export class IbanService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getIbans(): Observable<IbanList> {
    return this.http.get<IbanList>(this.url(PATHS.iban));
  }

  /** 406 when the account is refused. */
  postVerification(account?: BankDetails): Observable<unknown> {
    return this.http.post(this.url(PATHS.ibanVerification), account);
  }

  createMandat(idIban: string): Observable<unknown> {
    // The account is named by the address parameters alone, hence the null body.
    return this.http.post(this.url(PATHS.mandat, { idIban }), null);
  }

  deleteMandat(idMandat: string): Observable<unknown> {
    return this.http.delete(this.url(PATHS.mandatAnnulation, { idMandat }));
  }
}
