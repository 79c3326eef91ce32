import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import type { CreneauRendezVous, Individu, PositionDispositif, RendezVous } from '@zuv/models';
import { filter, map, type Observable, switchMap } from 'rxjs';
import {
  DeleteRdvRequest,
  DeleteRdvSuccess,
  GetDispoRequest,
  GetDispoSuccess,
  GetInfoRdvRequest,
  GetInfoRdvSuccess,
  ModifierRdvRequest,
  ModifierRdvSuccess,
} from './call-back.action';
import type { RendezVousChange } from './call-back.service';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import { DispositifsState } from '../dispositifs/dispositifs.state';
import { isMono83 } from '../dispositifs/dispositifs.utils';
import { IndividuState } from '../individu/individu.state';
import { Requests } from '../store/requests';

export class CallBackProviderImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);

  getIndividu(): Observable<Individu> {
    return this.store.select(IndividuState.individu).pipe(filter(individu => !!individu));
  }

  getInfoRdv(id: string): Observable<RendezVous[]> {
    return this.requests
      .ask(new GetInfoRdvRequest(id), GetInfoRdvSuccess)
      .pipe(map(({ payload }) => payload));
  }

  getDispo(): Observable<CreneauRendezVous[]> {
    return this.requests.ask(new GetDispoRequest(), GetDispoSuccess).pipe(map(({ payload }) => payload));
  }

  isMono83(): boolean {
    return isMono83(this.store.selectSnapshot(DispositifsState.allDispositifs) ?? []);
  }

  hasZuvIndispo(): Observable<boolean> {
    return this.hasBlocked(({ typeGestionnaire }) => typeGestionnaire !== 'ASSURANCE');
  }

  hasRcIndispo(): Observable<boolean> {
    return this.hasBlocked(({ typeGestionnaire }) => typeGestionnaire === 'ASSURANCE');
  }

  private hasBlocked(isMeant: (plan: PositionDispositif) => boolean): Observable<boolean> {
    return this.store.dispatch(new NewDispositifRequest()).pipe(
      switchMap(() => this.store.select(DispositifsState.allDispositifs)),
      filter(plans => !!plans),
      map(plans => plans.some(plan => isMeant(plan) && plan.mtBrut > plan.mtBrutDispo)),
    );
  }

  deleteRdv(id: string): Observable<unknown> {
    return this.requests.ask(new DeleteRdvRequest(id), DeleteRdvSuccess);
  }

  modifierRdv(change: RendezVousChange): Observable<{ success: boolean }> {
    return this.requests.ask(new ModifierRdvRequest(change), ModifierRdvSuccess);
  }
}
