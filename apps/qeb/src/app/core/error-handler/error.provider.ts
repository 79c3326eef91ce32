import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ZuvError } from './zuv-error';

export interface ErrorProvider {
  /** Only what is added under these names while someone listens. */
  getErrors(names: { name: string }[]): Observable<ZuvError>;
  /** The record held under this name, if any, then every later one. */
  getError(name: { name: string }): Observable<ZuvError>;
  addError(error: ZuvError): void;
  clearError(name: { name: string }): void;
}

export const ERROR_PROVIDER = new InjectionToken<ErrorProvider>('ERROR_PROVIDER');
