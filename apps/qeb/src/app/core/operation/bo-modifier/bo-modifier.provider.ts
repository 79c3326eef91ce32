import { inject, InjectionToken } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Operation, PositionDispositif } from '@zuv/models';
import { defaultIfEmpty, filter, map, type Observable, switchMap } from 'rxjs';
import { NewDispositifRequest } from '../../dispositifs/dispositifs.action';
import { DispositifsState } from '../../dispositifs/dispositifs.state';
import { BORequest, OperationAnnulationRequest, OperationAnnulationSuccess } from '../journal/journal.action';
import { JournalState } from '../journal/journal.state';
import { OperationService } from '../operation.service';
import { Requests } from '../../store/requests';

/** A form that the saver has answered and would like to answer again. */
export class BoModifierProviderImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly operations = inject(OperationService);

  /** How many forms wait for the saver. */
  getNumberBulletinsOptions(): Observable<number> {
    return this.store.dispatch(new BORequest()).pipe(
      switchMap(() => this.store.select(JournalState.bo)),
      filter(forms => !!forms),
      map(({ nbOperationsIndividuelles }) => nbOperationsIndividuelles),
    );
  }

  getDetailsOi(idOpeInd: string): Observable<Operation | undefined> {
    return this.operations.getDetailsOp(idOpeInd).pipe(map(([operation]) => operation));
  }

  /** What the saver holds in the plans of this company. */
  getAllDispositifs(idEnt: string): Observable<PositionDispositif[]> {
    return this.store.dispatch(new NewDispositifRequest()).pipe(
      switchMap(() => this.store.select(DispositifsState.allDispositifs)),
      filter(plans => !!plans),
      map(plans => plans.filter(({ idEntreprise }) => idEntreprise === idEnt)),
    );
  }

  /** The forms that go with this one. */
  getOperationsConcomitantes(idOpeInd: string): Observable<Operation[]> {
    return this.operations.getOperationsConcomitantes(idOpeInd).pipe(defaultIfEmpty([]));
  }

  /** Emits once the form is open again, fails with a refusal; `cas` is "echeanceLegale" for the choice at a maturity. */
  putRemiseEnCours(idOpeInd: string, cas?: string): Observable<unknown> {
    return this.requests.ask(new OperationAnnulationRequest(idOpeInd, cas), OperationAnnulationSuccess);
  }
}

export const BO_MODIFIER_PROVIDER = new InjectionToken<BoModifierProviderImpl>('BO_MODIFIER_PROVIDER', {
  factory: () => new BoModifierProviderImpl(),
});
