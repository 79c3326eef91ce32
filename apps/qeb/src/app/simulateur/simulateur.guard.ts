/*
 * Decides whether the routes of the assessment may be entered. The saver's company is looked up
 * first, and only if there is one is the activation of the simulator asked for.
 */
import { inject, Injectable } from '@angular/core';
import type { CanActivate, UrlTree } from '@angular/router';
import { Store } from '@ngxs/store';
import { type Observable, of, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { ownCompany } from '../core/entreprise/own-company';
import { areaGate } from '../core/security/closed-area';

/** Opens the retirement assessment where the saver's company offers it. */
@Injectable({ providedIn: 'root' })
export class SimulateurGuard implements CanActivate {
  private readonly app = inject(APP_PROVIDER);
  private readonly store = inject(Store);
  private readonly gate = areaGate();

  canActivate(): Observable<boolean | UrlTree> {
    // The gate gets a function, not a stream, so the lookup is built when the gate calls it.
    // Without a company the answer is false; if another company is emitted, `switchMap` drops the
    // question asked for the former.
    return this.gate(() =>
      ownCompany(this.store).pipe(
        switchMap(company => (company ? this.app.getActivationSimulator() : of(false))),
      ),
    );
  }
}
