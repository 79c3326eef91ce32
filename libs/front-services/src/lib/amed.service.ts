import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PATHS, type SyntheseAmed } from '@zuv/models';
import { map, type Observable } from 'rxjs';
import { backEndUrl } from './api-config';
import { expecting } from './http/unreadable-answer';

/** Where savings go at the end of their lock-up, and what proves that the saver wants it. */
export interface AmedValidation {
  /** `pourcentage` is a text with two decimals. */
  instructions: { idInstruction: string; pourcentage: string }[];
  /** Stays available. */
  pourcentageDefaut: number;
  [secondFactor: string]: unknown;
}

@Injectable({ providedIn: 'root' })
export class AmedService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** Gives the choice as it was recorded. */
  validateAmed(idOpInd: string, body: AmedValidation): Observable<SyntheseAmed> {
    return this.http
      .post<{ data: SyntheseAmed }>(this.url(PATHS.echeanceLegale, { idOpInd }), body, {
        params: { valeurExterne: false },
        context: expecting({ data: { referenceOp: 'string' } }),
      })
      .pipe(map(({ data }) => data));
  }
}
