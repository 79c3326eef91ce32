import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type DemandeService, PATHS } from '@zuv/models';
import { backEndUrl, repeatable } from '@zuv/services';
import { type Observable, tap } from 'rxjs';
import { DocumentsService } from '../documents/documents.service';

@Injectable({ providedIn: 'root' })
export class DemandesService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();
  private readonly documents = inject(DocumentsService);

  getDemandes(): Observable<DemandeService[]> {
    return this.http.get<DemandeService[]>(this.url(PATHS.demandes));
  }

  /** Fails where it was gone already: it may have been accepted. */
  cancel(id: string): Observable<unknown> {
    return this.http.delete(this.url(PATHS.demande, { id }), { observe: 'response' }).pipe(
      tap(({ status }) => {
        if (status === 404) throw new HttpErrorResponse({ status });
      }),
    );
  }

  attachLotUpload({ idDs, idLotUpload }: { idDs: string; idLotUpload: string }): Observable<unknown> {
    return this.http.put(this.url(PATHS.attacherLotUpload, { idDs }), null, {
      params: { idLotUpload },
      context: repeatable(),
    });
  }

  /** Takes back what was sent for a withdrawal, `idOp`. */
  deletePjInDs(idOp: string, flagAttestationSimplifiee: boolean): Observable<unknown> {
    return this.http.delete(this.url(PATHS.deletePj, { idOp }), { params: { flagAttestationSimplifiee } });
  }

  getJeton(idRu: string): Observable<string> {
    return this.documents.getJeton(idRu);
  }

  postDateRetraite(dateRetraite: object, codeEntreprise: string | null | undefined): Observable<unknown> {
    return this.http.post(this.url(PATHS.dateRetraite), {
      ...dateRetraite,
      equipeQTR: 'QTR FRANCE',
      canalDAFI: 'INTERNET',
      codeEntreprise,
    });
  }
}
