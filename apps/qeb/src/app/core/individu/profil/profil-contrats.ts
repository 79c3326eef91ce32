import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { type ContratPer, type DocumentContractuel, type Pco, PCO_MANDAT } from '@zuv/models';
import { map, type Observable } from 'rxjs';
import { DocumentAttacheRequest, DocumentsContractuelsRequest } from '../../documents/documents.action';
import type { DocumentsParameters } from '../../documents/documents.service';
import { DocumentsState } from '../../documents/documents.state';
import { IndividuContratsPerRequest } from '../holdings.action';
import { IndividuState } from '../individu.state';
import { PcoService } from '../pco/pco.service';
import { Requests } from '../../store/requests';

/** The part of the profile's facade that reads a saver's stores. */
@Injectable({ providedIn: 'root' })
export class ProfilContrats {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly pco = inject(PcoService);

  getPco(): Observable<Pco[]> {
    return this.pco.getPco(PCO_MANDAT);
  }

  getContratsPer(): Observable<ContratPer[]> {
    return this.requests
      .follow(new IndividuContratsPerRequest(), IndividuState.contratsPer)
      .pipe(map(({ contrats }) => contrats));
  }

  getDocumentsJyxContractuels(
    idEnt: string,
    parameters: DocumentsParameters,
  ): Observable<DocumentContractuel[]> {
    const request = new DocumentsContractuelsRequest({ idEnt, parameters });
    return this.requests
      .follow(request, DocumentsState.documentsContractuels)
      .pipe(
        map(documents => documents.filter(({ contrats }) => contrats.includes(parameters.idContrat ?? ''))),
      );
  }

  getDocumentAttache(idDocument: string, fileName: string): Observable<unknown> {
    return this.store.dispatch(
      new DocumentAttacheRequest({ idDocument, fileName, entiteAttachement: 'contrat' }),
    );
  }
}
