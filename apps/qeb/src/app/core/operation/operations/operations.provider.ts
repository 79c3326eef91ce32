import { InjectionToken } from '@angular/core';
import type {
  DateVl,
  DemandeService,
  DispositifEntreprise,
  Individu,
  Operation,
  OperationMigree,
  OperationPer,
  PositionFonds,
  ReferenceOperationPer,
} from '@zuv/models';
import type { Observable } from 'rxjs';
import type { DispositifParam } from '../../entreprise/entreprise.service';
import type { HasOperationEnCours, OperationAffichee, OperationQuery } from '../operation.model';
import { OperationsProviderImpl } from './operations-provider.impl';

/**
 * Everything that shows one operation or acts on it. An answer belongs to its own request, and a stream fails
 * with its request. A navigation cuts a pending read: its stream then ends without a value.
 */
export interface OperationsProvider {
  readonly individu: Individu | undefined;
  /** An operation was recorded or cancelled: lists are out of date. */
  readonly changed$: Observable<unknown>;

  /** The saver's record, once. */
  getIndividu(): Observable<Individu>;
  getDetailsOi(idOpeInd: string): Observable<Operation>;
  getDetailsOpper(operation: OperationMigree): Observable<OperationPer>;
  /** Cancels its service request too. Fails with 409 when it is too late. */
  cancelOperation(operation: Pick<OperationAffichee, 'idOpeInd' | 'casDeGestion' | 'idDS'>): Promise<void>;

  // Documents. The first two emit once the saver has the file; the others give the identifier of a document.
  getAvisOp(idDocument: string, fileName: string): Observable<unknown>;
  openDocument(document: { idDs: string; idRu: string; fileName: string }): Observable<unknown>;
  getBordereauChq(versement: ReferenceOperationPer): Observable<{ payload: string }>;
  getBordereauRib(versement: ReferenceOperationPer): Observable<{ payload: string }>;

  // Funds, plans, forms
  getFond(idFonds: string): Observable<PositionFonds | undefined>;
  /** When the funds of these operations are next valued. */
  getFondsVl(operations: readonly OperationAffichee[]): Observable<DateVl[]>;
  getDispositifs(idEnt: string, dispositifParam?: DispositifParam): Observable<DispositifEntreprise[]>;
  getNumberBulletinsOptions(): Observable<number>;

  // What may hold a payment up
  /** From this amount on, a withdrawal of available savings is checked before it is paid. */
  getRetentionRachat(): Observable<number>;
  /** The same, once that has answered. */
  readonly montantRetentionRachat: number;
  getSeuilCreanceOfac(): Observable<number>;
  /** The saver has left every employer, and owes a declaration that isn't validated. */
  isAlertOfac(): Observable<boolean>;
  hasIbanValide(): boolean;
  hasIbanInternational(): boolean;

  // Service requests
  /** Emits once they are in the store; without `reload`, at once when they already are. */
  loadDemandeDeService(reload?: boolean): Observable<unknown>;
  getDemandeServiceByReference(referenceDS: string | null | undefined): DemandeService | undefined;
  getDemandeService(idDs: string): Observable<DemandeService | undefined>;

  // Operations in progress
  hasOperationEncours(queries: (OperationQuery & { typeOI: string })[]): Observable<HasOperationEnCours>;
  dispatchRequestOpEnCours(typeOI: string): Observable<unknown>;
  /** Loads them, and again at each change; emits after each load. */
  reloadOperationEnCours(typeOI: string): Observable<unknown>;
  /** The store keeps those of the last query alone: read them after your own has ended. */
  getOperationEncours(typeOI: string): Observable<Operation[]>;
}

export const OPERATIONS_PROVIDER = new InjectionToken<OperationsProvider>('OPERATIONS_PROVIDER', {
  factory: () => new OperationsProviderImpl(),
});
