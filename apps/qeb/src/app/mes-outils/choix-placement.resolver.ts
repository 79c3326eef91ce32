import { inject, Injectable } from '@angular/core';
import type { Resolve } from '@angular/router';
import { catchError, defaultIfEmpty, finalize, map, type Observable, of, take } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { MES_OUTILS_PROVIDER } from './mes-outils.provider';

/** Has the plans loaded before the guide opens. It opens without them too, and offers to try again. */
@Injectable()
export class ChoixPlacementResolver implements Resolve<boolean> {
  private readonly app = inject(APP_PROVIDER);
  private readonly outils = inject(MES_OUTILS_PROVIDER);

  resolve(): Observable<boolean> {
    this.app.setLoading(true);
    return this.outils.getListeDispositifs().pipe(
      take(1),
      map(() => true),
      catchError(() => of(false)),
      defaultIfEmpty(false),
      finalize(() => this.app.setLoading(false)),
    );
  }
}
