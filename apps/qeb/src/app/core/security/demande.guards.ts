import { inject, Injectable } from '@angular/core';
import type { CanActivate, UrlTree } from '@angular/router';
import { Store } from '@ngxs/store';
import { combineLatest, map, type Observable, switchMap, take } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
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

  canActivate(): Observable<boolean> {
    return combineLatest([
      this.app.getActivationDemandeTransfertPer(),
      this.app.estIndividuPer(),
      this.app.isMono83(),
    ]).pipe(
      take(1),
      map(([activated, estPer, mono83]) => (activated && estPer) || !mono83),
    );
  }
}
