/*
 * Two route guards that load what their switch depends on and leave the verdict to the gate of
 * `closed-area.ts`. Each builds its gate during construction, because the gate injects services of
 * its own. The function passed to it runs once the saver's record has been requested, and a load
 * that fails or gives nothing becomes a refusal.
 */
import { inject, Injectable } from '@angular/core';
import type { CanActivate, UrlTree } from '@angular/router';
import { Store } from '@ngxs/store';
import { combineLatest, map, type Observable, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import { OrganisationRequest } from '../organisation/organisation.action';
import { areaGate } from './closed-area';

/** Opens the request for an annuity. */
@Injectable({ providedIn: 'root' })
export class DemandeRenteGuard implements CanActivate {
  private readonly app = inject(APP_PROVIDER);
  private readonly store = inject(Store);
  private readonly gate = areaGate();

  canActivate(): Observable<boolean | UrlTree> {
    return this.gate(() =>
      this.store
        .dispatch(new OrganisationRequest('ACTIVATION_RENTE_PER'))
        .pipe(switchMap(() => this.app.getActivationRentePer())),
    );
  }
}

/** Opens the request to bring savings in; only savers with nothing but an article-83 contract need the switch. */
@Injectable({ providedIn: 'root' })
export class DemandeTransfertEntrantGuard implements CanActivate {
  private readonly app = inject(APP_PROVIDER);
  private readonly store = inject(Store);
  private readonly gate = areaGate();

  canActivate(): Observable<boolean | UrlTree> {
    // `combineLatest` waits until all three have given a value. With `mono83` false the area opens
    // whatever the switch says; with `mono83` true it takes both `activated` and `estPer`.
    return this.gate(() =>
      this.store
        .dispatch([new NewDispositifRequest(), new OrganisationRequest('ACTIVATION_TRANSFERT_PER')])
        .pipe(
          switchMap(() =>
            combineLatest([
              this.app.getActivationDemandeTransfertPer(),
              this.app.estIndividuPer(),
              this.app.isMono83(),
            ]),
          ),
          map(([activated, estPer, mono83]) => (activated && estPer) || !mono83),
        ),
    );
  }
}
