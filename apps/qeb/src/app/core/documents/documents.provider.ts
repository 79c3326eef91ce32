import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { mergeMap, type Observable } from 'rxjs';
import { CheckPiecesJustificativesRequest, DocumentEncartRequest } from './documents.action';
import { DocumentsService } from './documents.service';

@Injectable({ providedIn: 'root' })
export class DocumentsProvider {
  private readonly store = inject(Store);
  private readonly service = inject(DocumentsService);

  /** Hands the saver a leaflet of his company; ends once he has it. */
  getDocumentEncart(idCiblage: string, fileName: string): Observable<void> {
    return this.store.dispatch(new DocumentEncartRequest({ idCiblage, fileName }));
  }

  /** The same file, to be shown in the page. No slice keeps it. */
  getEncartBytes(idCiblage: string): Observable<Uint8Array> {
    return this.service
      .getDocumentEncartBlob(idCiblage)
      .pipe(mergeMap(async file => new Uint8Array(await file.arrayBuffer())));
  }

  /** Fails when one of these files can't serve as a proof. */
  checkPiecesJustificatives(file: File | File[]): Observable<void> {
    return this.store.dispatch(new CheckPiecesJustificativesRequest(file));
  }
}
