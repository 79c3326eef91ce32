import { inject, InjectionToken } from '@angular/core';
import type { Operation } from '@zuv/models';
import type { Observable } from 'rxjs';
import { BulletinOptions } from '../core/operation/bulletin-options';

/** What a saver chooses to do with a bonus. */
export interface PrimeProvider {
  /** The form of this reference, once; null when it doesn't exist or can't be loaded. */
  getBulletinOptionsOrNull(ref: string): Observable<Operation | null>;
}

export const PRIME_PROVIDER = new InjectionToken<PrimeProvider>('PRIME_PROVIDER', {
  factory: () => inject(BulletinOptions),
});
