import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { PositionFonds } from '@zuv/models';
import { filter, map, type Observable, of } from 'rxjs';
import { DispositifsState } from '../dispositifs.state';
import { GetFondRequest } from './fond.action';
import { FondState } from './fond.state';

@Injectable({ providedIn: 'root' })
export class FondProvider {
  private readonly store = inject(Store);

  /** The fund with what the saver holds of it in this sub-plan; the fund alone where he has no such position. */
  getFond(idDispositif: string, idFonds: string): Observable<PositionFonds> {
    const position = this.store
      .selectSnapshot(DispositifsState.allDispositifs)
      ?.find(dispositif => dispositif.idDispositif === idDispositif)
      ?.positionsSalarieFondsDto.find(fond => fond.idFonds === idFonds);
    if (position) return of(position);
    return this.store.dispatch(new GetFondRequest(idFonds)).pipe(
      map(() => this.store.selectSnapshot(FondState.getFondById(idFonds))),
      filter(Boolean),
    );
  }
}
