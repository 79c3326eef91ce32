import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import {
  type ContratPer,
  type DocumentContractuel,
  DocumentFiscal,
  type Evenement,
  GAMME_RELEVES,
  type Salarie,
} from '@zuv/models';
import { map, type Observable, switchMap, take } from 'rxjs';
import { DocumentsTarificationRequest } from '../../core/documents/documents.action';
import { DocumentsState } from '../../core/documents/documents.state';
import {
  IndividuPositionFondsRequest,
  IndividuPositionFondsSuccess,
} from '../../core/individu/holdings.action';
import { IndividuState } from '../../core/individu/individu.state';
import { ProfilContrats } from '../../core/individu/profil/profil-contrats';
import {
  DocJetonRequest,
  JournalEvnmtRequest,
  JournalEvnmtSuccess,
} from '../../core/operation/journal/journal.action';
import { Requests } from '../../core/store/requests';
import { ProfilProviderImpl } from '../profil-provider.impl';
import { onePerType } from './one-per-type';

/** A document as a page offers it. */
export type Offered<T> = T & { download: () => Observable<unknown> };

const TAX_DOCUMENTS = { ifu: DocumentFiscal.IFU, pas: DocumentFiscal.PAS };

/** The documents of the saver's contracts, companies and taxes. Each stream fails with its load. */
@Injectable({ providedIn: 'root' })
export class ProfilDocuments {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly profil = inject(ProfilProviderImpl);
  private readonly contrats = inject(ProfilContrats);

  getContratsPer(): Observable<ContratPer[]> {
    return this.contrats.getContratsPer().pipe(take(1));
  }

  getDocumentsContrat({ idEntreprise, idContrat }: ContratPer): Observable<Offered<DocumentContractuel>[]> {
    const idTccpExterne = this.store.selectSnapshot(IndividuState.individu)?.idTccpLienWebAco;
    const parameters = { type: '', statut: 'ACTIF', idContrat, metier: 'ERE', categorie: '' };
    return this.contrats
      .getDocumentsJyxContractuels(idEntreprise, { ...parameters, ...(idTccpExterne && { idTccpExterne }) })
      .pipe(map(documents => this.offer(onePerType(documents))));
  }

  /** Those whose prices concern the saver: he works there, or still has savings there. */
  getEntreprisesTarifees(): Observable<Salarie[]> {
    return this.profil.getSalarieEntreprises().pipe(
      switchMap(salaries => {
        const request = new IndividuPositionFondsRequest(salaries.map(({ idEntreprise }) => idEntreprise));
        return this.requests
          .ask(request, IndividuPositionFondsSuccess)
          .pipe(
            map(({ payload }) =>
              salaries.filter(
                ({ statut, idEntreprise }) =>
                  statut === 'PRESENT' ||
                  payload.some(({ idEnt, hasPos }) => idEnt === idEntreprise && hasPos),
              ),
            ),
          );
      }),
    );
  }

  getDocumentsTarification(idEnt: string): Observable<Offered<DocumentContractuel>[]> {
    return this.requests
      .follow(new DocumentsTarificationRequest({ idEnt }), DocumentsState.getDocumentTarificationById(idEnt))
      .pipe(map(documents => this.offer(documents)));
  }

  /** The first of each kind. Those of a year are issued in the next. */
  getDocumentsFiscaux(year: number): Observable<Offered<{ kind: string }>[]> {
    const request = new JournalEvnmtRequest({
      categoriePortail: 'DOC_FISC',
      statuts: 'TRAITE',
      gammes: GAMME_RELEVES,
      dtDebut: `01/01/${year + 1}`,
      dtFin: `31/12/${year + 1}`,
    });
    return this.requests.ask(request, JournalEvnmtSuccess).pipe(
      map(({ payload }) =>
        Object.entries(TAX_DOCUMENTS).flatMap(([kind, code]) => {
          const [archived] = payload.filter(({ codeProduit }) => codeProduit === code).flatMap(archivedIn);
          if (!archived) return [];
          const fetch = new DocJetonRequest(archived.id, `${archived.type ?? kind}-${year}.pdf`);
          return { kind, download: () => this.store.dispatch(fetch) };
        }),
      ),
    );
  }

  private offer(documents: readonly DocumentContractuel[]): Offered<DocumentContractuel>[] {
    return documents.map(document => ({
      ...document,
      download: () => this.contrats.getDocumentAttache(document.idDocument, document.nomFichier),
    }));
  }
}

/** Nothing for an event that can't be read. */
function archivedIn({ idEntiteDeclenchement: id, data }: Evenement): { id: string; type?: string }[] {
  try {
    const { EDI_TYPE_RELEVE: type } = JSON.parse(data ?? '') as { EDI_TYPE_RELEVE?: string };
    return id ? [{ id, type }] : [];
  } catch {
    return [];
  }
}
