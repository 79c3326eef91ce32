import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type AttestationSimplifiee, type BaseJuridique, PATHS } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import { getHttpParamsFromObject } from '@zuv/utils';
import { map, type Observable } from 'rxjs';

/** Which cases of a retirement contract are asked for. */
export interface ReferentielsParams {
  contratFlagDeployePacte?: boolean;
  idEnt?: string;
  typeMotif?: string;
}

export interface DeblocagesParams {
  /** Only cases whose proofs can be sent online; true when it is missing. */
  flagUpload?: boolean;
}

interface Answer {
  listBaseJuridique: BaseJuridique[];
}

/** A pack's list may come with empty entries: nothing behind this has to know. */
function basesOf({ listBaseJuridique }: Answer): BaseJuridique[] {
  return listBaseJuridique.map(basis => ({
    ...basis,
    listePacks: basis.listePacks.map(pack => ({
      ...pack,
      listePiecesJointes: pack.listePiecesJointes.filter(Boolean),
    })),
  }));
}

@Injectable({ providedIn: 'root' })
export class JuridiqueService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getReferentiels(parameters: ReferentielsParams = {}): Observable<BaseJuridique[]> {
    return this.http
      .get<Answer>(this.url(PATHS.juridiqueReferentiels), { params: getHttpParamsFromObject(parameters) })
      .pipe(map(basesOf));
  }

  getAttestationSimplifiee(code: string): Observable<AttestationSimplifiee> {
    return this.http.get<AttestationSimplifiee>(this.url(PATHS.attestationSimplifiee, { code }));
  }

  /** `name` is the model's among the external contents. */
  sendAttestationByMail(name: string): Observable<unknown> {
    return this.http.post(this.url(PATHS.attestationParMail, { name }), null);
  }

  getCasDeblocages(parameters: DeblocagesParams = {}): Observable<BaseJuridique[]> {
    return this.http
      .get<Answer>(this.url(PATHS.juridiqueDeblocages), {
        params: getHttpParamsFromObject({ flagUpload: true, ...parameters }),
      })
      .pipe(map(basesOf));
  }
}
