import { inject, Injectable } from '@angular/core';
import type { CanActivate } from '@angular/router';
import { combineLatest, map, type Observable, take } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';

/** Opens the request for an annuity. */
@Injectable({ providedIn: 'root' })
export class DemandeRenteGuard implements CanActivate {
  private readonly app = inject(APP_PROVIDER);

  canActivate(): Observable<boolean> {
    return this.app.getActivationRentePer().pipe(take(1));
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
