import { InjectionToken } from '@angular/core';
import type { BaseJuridique } from '@zuv/models';
import type { Observable } from 'rxjs';
import type { ProofUpload } from '../../individu/individu.model';

/** Supporting documents of a withdrawal from a retirement contract. */
export interface Article83Provider {
  /** The chosen case of an early release, with the proofs that it asks for. */
  getPiecesJustificatives(): Observable<BaseJuridique>;
  /** Opens a new batch of uploads; `payload` is its identifier. */
  getLotUpload(): Observable<{ payload: string }>;
  /** Sends the files of one batch; emits once when all are sent. */
  postTelecharger(proofs: readonly ProofUpload[]): Observable<unknown>;
}

export const ARTICLE83_PROVIDER = new InjectionToken<Article83Provider>('ARTICLE83_PROVIDER');
