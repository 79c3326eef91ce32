import { InjectionToken } from '@angular/core';
import type { BaseJuridique } from '@zuv/models';
import type { Observable } from 'rxjs';
import type { RachatSynthese } from '../../rachat/rachat.model';

/** A withdrawal from a retirement contract: a request with its proofs, which go up through `Proofs`. */
export interface Article83Provider {
  /** The chosen case of an early release, with the proofs that it asks for. */
  getPiecesJustificatives(): BaseJuridique | undefined;
  /** Records the request with the batch of its proofs; fails with a refusal. */
  makeDemandeRachat(idLotUpload: string | null): Observable<RachatSynthese>;
}

export const ARTICLE83_PROVIDER = new InjectionToken<Article83Provider>('ARTICLE83_PROVIDER');
