import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';

/** The chosen case of an early release, with the proofs that it asks for. */
export interface BaseJuridiqueArticle83 {
  codeSousMotif: string;
  idSousMotif: string;
  listePacks: { id: string; listePiecesJointes: { id: string; code: string }[] }[];
}

/** Supporting documents of a withdrawal from a retirement contract. */
export interface Article83Provider {
  getPiecesJustificatives(): Observable<BaseJuridiqueArticle83>;
  /** Opens a new batch of uploads; `payload` is its identifier. */
  getLotUpload(): Observable<{ payload: string }>;
  /** Sends the files of one batch; emits once when all are sent. */
  postTelecharger(files: readonly unknown[]): Observable<unknown>;
}

export const ARTICLE83_PROVIDER = new InjectionToken<Article83Provider>('ARTICLE83_PROVIDER');
