import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type DocumentContractuel, PATHS } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import { getHttpParamsFromObject } from '@zuv/utils';
import { map, mergeMap, type Observable } from 'rxjs';

/** Which documents of a company's contracts are asked for; "" means any. */
export interface DocumentsParameters {
  type?: string;
  /** "ACTIF". */
  statut?: string;
  idContrat?: string;
  idEntreprise?: string;
  /** "ERE". */
  metier?: string;
  categorie?: string;
  idTccpExterne?: string;
}

@Injectable({ providedIn: 'root' })
export class DocumentsService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** Has the saver's operations written as a document. An empty list: there are none. */
  getIdRUExportOperations(
    idInd: string,
    dtDebut: string,
    dtFin: string,
    typeDoc: string,
  ): Observable<string[]> {
    return this.http.get<string[]>(this.url(PATHS.exportOperations), {
      params: { idInd, dtDebut, dtFin, typeDoc },
    });
  }

  /** A token, which opens the document once. */
  getJeton(idRu: string): Observable<string> {
    return this.http
      .get<{ jeton: string }>(this.url(PATHS.documentRu, { idRu }))
      .pipe(map(({ jeton }) => jeton));
  }

  telecharger(jeton: string): Observable<Blob> {
    return this.http.get(this.url(PATHS.documentTelecharger), { params: { jeton }, responseType: 'blob' });
  }

  getDocument(idRu: string): Observable<Blob> {
    return this.getJeton(idRu).pipe(mergeMap(jeton => this.telecharger(jeton)));
  }

  /** What the saver holds today, as a proof for others. */
  getAttestationPosition(): Observable<Blob> {
    return this.http.get(this.url(PATHS.attestationPosition), { responseType: 'blob' });
  }

  /** A leaflet that a company sends with its message. */
  getDocumentEncartBlob(idCiblage: string): Observable<Blob> {
    return this.http.get(this.url(PATHS.documentEncart, { idCiblage }), { responseType: 'blob' });
  }

  getDocumentsContractuels(
    idEnt: string,
    parameters: DocumentsParameters = {},
  ): Observable<DocumentContractuel[]> {
    return this.http
      .get<{ documents: DocumentContractuel[] }>(this.url(PATHS.documentsContractuels), {
        params: getHttpParamsFromObject({ idEnt, ...parameters }),
      })
      .pipe(map(({ documents }) => documents));
  }

  getDocumentContractuel(idDocument: string): Observable<Blob> {
    return this.http.get(this.url(PATHS.documentContractuel, { idDocument }), { responseType: 'blob' });
  }
}
