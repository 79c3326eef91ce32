import { inject, InjectionToken } from '@angular/core';
import type { Pays } from '@zuv/models';
import type { Observable } from 'rxjs';
import { PaysService } from '../../pays/pays.service';

/** What forms outside the profile ask of it. */
export interface ProfilProvider {
  /** The countries of an address. */
  getPays(): Observable<Pays[]>;
}

/** Also for screens of a saver who is signed out, and has no stores. */
export const PROFIL_PROVIDER = new InjectionToken<ProfilProvider>('PROFIL_PROVIDER', {
  providedIn: 'root',
  factory: () => {
    const service = inject(PaysService);
    return { getPays: () => service.getPays() };
  },
});
