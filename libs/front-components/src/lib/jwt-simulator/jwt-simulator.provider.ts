import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';

/** Has the back end make and read tokens: no key is here. */
export interface JwtSimulatorProvider {
  generateJwt(payload: Record<string, unknown>): Observable<string>;
  decryptJwt(jwe: string): Observable<unknown>;
}

export const COMP_JWT_SIMULATOR_PROVIDER = new InjectionToken<JwtSimulatorProvider>(
  'COMP_JWT_SIMULATOR_PROVIDER',
);
