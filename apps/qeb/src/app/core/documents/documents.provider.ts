import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Observable } from 'rxjs';
import { CheckPiecesJustificativesRequest, DocumentEncartRequest } from './documents.action';

@Injectable({ providedIn: 'root' })
export class DocumentsProvider {
  private readonly store = inject(Store);

  /** Hands the saver a leaflet of his company; ends once he has it. */
  getDocumentEncart(idCiblage: string, fileName: string): Observable<void> {
    return this.store.dispatch(new DocumentEncartRequest({ idCiblage, fileName }));
  }

  /** Fails when one of these files can't serve as a proof. */
  checkPiecesJustificatives(file: File | File[]): Observable<void> {
    return this.store.dispatch(new CheckPiecesJustificativesRequest(file));
  }
}
