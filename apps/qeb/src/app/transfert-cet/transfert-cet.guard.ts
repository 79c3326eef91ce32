import { inject, Injectable } from '@angular/core';
import type { CanActivate } from '@angular/router';
import { Store } from '@ngxs/store';
import { APP_PROVIDER } from '../core/app/app.provider';
import { CetState } from '../core/transfert-perco/cet.state';

/** The steps that follow the days lead home without them. */
@Injectable({ providedIn: 'root' })
export class TransfertCetGuard implements CanActivate {
  private readonly store = inject(Store);
  private readonly app = inject(APP_PROVIDER);

  canActivate(): boolean {
    if (this.store.selectSnapshot(CetState.getTransfertForm)) return true;
    this.app.navigate(['/dashboard']);
    return false;
  }
}
