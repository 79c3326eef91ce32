import { InjectionToken } from '@angular/core';
import type { Individu } from '@zuv/models';
import type { Observable } from 'rxjs';
import { AccuseReceptionMailProviderImpl } from './accuse-reception-mail-provider.impl';

/** The address that acknowledgements of receipt go to. */
export interface AccuseReceptionMailProvider {
  readonly individu: Individu | undefined;
  getIndividuEmail(): Observable<string | null | undefined>;
  /** Takes back the new address that waits for its code; emits once that is done. */
  cancelMail(): Observable<unknown>;
}

export const ACCUSE_RECEPTION_MAIL_PROVIDER = new InjectionToken<AccuseReceptionMailProvider>(
  'ACCUSE_RECEPTION_MAIL_PROVIDER',
  { factory: () => new AccuseReceptionMailProviderImpl() },
);
