import { InjectionToken } from '@angular/core';
import type { Alerte, Individu, ValeurListe } from '@zuv/models';
import type { Observable } from 'rxjs';
import type { Categorie } from '../core/alerte/alerte.model';
import type { EvenementsFilter } from '../core/individu/individu.service';
import type { EvenementsPage, OperationsDuJournal } from './journal.model';

/**
 * The saver's history, day by day. Pages count from 0. An answer belongs to its own request, and a stream fails with
 * its request. One operation and its documents are read through `OPERATIONS_PROVIDER`.
 */
export interface JournalProvider {
  readonly individu: Individu | undefined;
  /** The saver's only contract is one of article 83. Nothing comes before his plans are loaded. */
  isMono83(): Observable<boolean>;

  getEvenements(filter: EvenementsFilter): Observable<EvenementsPage>;
  getOperationsZuv(page: number, type?: string): Observable<OperationsDuJournal>;
  getOperationsPer(page: number, type?: string): Observable<OperationsDuJournal>;
  getOperationsMigre(page: number, type?: string): Observable<OperationsDuJournal>;

  /** Whether the scheduled payment ("VVP") or withdrawal that an event tells of still exists. */
  isOpProgrammeExist(idOp: string, natureEntite: string | null): Observable<boolean>;

  /** The types to filter by, of both business lines. */
  getTypeOperationsZuv(): Observable<ValeurListe[]>;
  getTypeOperationsPer(): Observable<ValeurListe[]>;

  refreshAlertes(categories: readonly Categorie[]): void;
  /** Campaigns that wait for the saver's choice, by the identifier of their event. */
  getZorbanAlert(): Observable<Record<string, Alerte>>;
  loadDemandesService(): void;

  getActivationExportOpePortailSal(): Observable<boolean>;
  /** Days are "dd/MM/yyyy". No identifier: nothing to export. A failure is told to the saver, and gives no answer. */
  getIdRUForDocumentExport(
    idInd: string,
    from: string,
    to: string,
    typeDoc: string,
  ): Observable<{ payload: string[] }>;
  /** Emits once the saver has the documents. */
  getDocumentJournal(ids: readonly string[], fileName: string): Observable<unknown>;
}

export const JOURNAL_PROVIDER = new InjectionToken<JournalProvider>('JOURNAL_PROVIDER');
