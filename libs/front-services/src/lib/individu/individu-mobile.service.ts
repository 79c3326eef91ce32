import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PATHS } from '@zuv/models';
import type { Observable } from 'rxjs';
import { backEndUrl } from '../api-config';
import { expecting } from '../http/unreadable-answer';

/** Replaces a lost mobile number, before the sign-in too. */
@Injectable({ providedIn: 'root' })
export class IndividuMobileService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** Sends a code to the new number. */
  validateRecovery(recovery: object): Observable<{ idEvenement: string; numeroOperation: number }> {
    return this.http.post<{ idEvenement: string; numeroOperation: number }>(
      this.url(PATHS.mobileRecoveryValidate),
      recovery,
      { context: expecting({ idEvenement: 'string' }) },
    );
  }

  confirmRecovery(confirmation: object): Observable<unknown> {
    return this.http.post(this.url(PATHS.mobileRecoveryConfirm), confirmation);
  }
}
