import { inject, InjectionToken, Injector } from '@angular/core';
import type { ContratPer, DocumentContractuel, Pays, Pco } from '@zuv/models';
import { defer, map, type Observable, switchMap } from 'rxjs';
import type { DocumentsParameters } from '../../documents/documents.service';
import { PaysService } from '../../referentiel/pays/pays.service';

/** What screens outside the profile ask of it. All but the countries needs a saver who is signed in. */
export interface ProfilProvider {
  /** The countries of an address. */
  getPays(): Observable<Pays[]>;
  /** The confirmations of the saver's mandates: one of them revokes its mandate. */
  getPco(): Observable<Pco[]>;
  /** The saver's retirement contracts. */
  getContratsPer(): Observable<ContratPer[]>;
  /** The documents of the contract that the parameters name, as the store changes. */
  getDocumentsJyxContractuels(
    idEnt: string,
    parameters: DocumentsParameters,
  ): Observable<DocumentContractuel[]>;
  /** Hands over a document of a contract. */
  getDocumentAttache(idDocument: string, fileName: string): Observable<unknown>;
}

export const PROFIL_PROVIDER = new InjectionToken<ProfilProvider>('PROFIL_PROVIDER', {
  providedIn: 'root',
  factory: () => {
    const pays = inject(PaysService);
    const injector = inject(Injector);
    // Screens of a saver who is signed out use this token too, and have none of his stores.
    const contrats = defer(() => import('./profil-contrats')).pipe(map(m => injector.get(m.ProfilContrats)));
    return {
      getPays: () => pays.getPays(),
      getPco: () => contrats.pipe(switchMap(facade => facade.getPco())),
      getContratsPer: () => contrats.pipe(switchMap(facade => facade.getContratsPer())),
      getDocumentsJyxContractuels: (...args) =>
        contrats.pipe(switchMap(facade => facade.getDocumentsJyxContractuels(...args))),
      getDocumentAttache: (...args) => contrats.pipe(switchMap(facade => facade.getDocumentAttache(...args))),
    };
  },
});
