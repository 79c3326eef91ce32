import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';
import type { Families } from './families';

export interface InfosProvider {
  /** Once, when it is known who reads: after a reload, a saver's record comes later than the page. */
  getFamilies(): Observable<Families>;
}

export const INFOS_PROVIDER = new InjectionToken<InfosProvider>('INFOS_PROVIDER');
