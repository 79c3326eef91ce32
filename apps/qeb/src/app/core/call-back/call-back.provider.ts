import { inject, InjectionToken } from '@angular/core';
import { Store } from '@ngxs/store';
import type { CreneauRendezVous, Individu, PositionDispositif, RendezVous } from '@zuv/models';
import { filter, map, type Observable, switchMap } from 'rxjs';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import { DispositifsState } from '../dispositifs/dispositifs.state';
import { isMono83 } from '../dispositifs/dispositifs.utils';
import { IndividuState } from '../individu/individu.state';
import { Requests } from '../store/requests';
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
import { CallBackService, type RendezVousChange } from './call-back.service';

/** A call that the saver is promised. Free slots change by the minute: nothing is kept. */
export class CallBackProviderImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly service = inject(CallBackService);

  getIndividu(): Observable<Individu> {
    return this.store.select(IndividuState.individu).pipe(filter(individu => !!individu));
  }

  /** A list whose first element is the appointment. */
  getInfoRdv(id: string): Observable<RendezVous[]> {
    return this.requests.send(new GetInfoRdvRequest(id), this.service.getRdvInfo(id), GetInfoRdvSuccess);
  }

  getDispo(): Observable<CreneauRendezVous[]> {
    return this.requests.send(new GetDispoRequest(), this.service.getRdvDisponibilites(), GetDispoSuccess);
  }

  /** `success` is false when somebody took the slot meanwhile. */
  modifierRdv(change: RendezVousChange): Observable<{ success: boolean }> {
    return this.requests.send(
      new ModifierRdvRequest(change),
      this.service.modifierRdv(change),
      ModifierRdvSuccess,
    );
  }

  deleteRdv(id: string): Observable<unknown> {
    return this.requests.send(new DeleteRdvRequest(id), this.service.deleteRdv(id), DeleteRdvSuccess);
  }

  /** He has one contract only, of article 83. False too until his plans are loaded. */
  isMono83(): boolean {
    return isMono83(this.store.selectSnapshot(DispositifsState.allDispositifs) ?? []);
  }

  /** He holds savings that are still blocked, in employee savings plans … */
  hasZuvIndispo(): Observable<boolean> {
    return this.hasBlocked(({ typeGestionnaire }) => typeGestionnaire !== 'ASSURANCE');
  }

  /** … or in retirement contracts. */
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
}

export const CALL_BACK_PROVIDER = new InjectionToken('CALL_BACK_PROVIDER', {
  factory: () => new CallBackProviderImpl(),
});
