import { InjectionToken } from '@angular/core';
import type { PositionFonds } from '@zuv/models';
import type { Observable } from 'rxjs';

/** When the saver's money becomes available, and the proof of what he holds. */
export interface EcheancesProvider {
  /** The funds of one plan with their maturities. */
  getPositionsSalarieFondsDto(codeDispositifMetier: string): Observable<PositionFonds[]>;
  /** Those of all plans. */
  getDispositifsPositions(): Observable<PositionFonds[]>;
  /** Hands the saver his position certificate. Ends without a value when that fails: the saver is told. */
  getAttestationPositionDoc(): Observable<void>;
}

export const ECHEANCES_PROVIDER = new InjectionToken<EcheancesProvider>('ECHEANCES_PROVIDER');
