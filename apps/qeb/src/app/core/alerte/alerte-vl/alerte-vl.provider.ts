import { inject, Injectable } from '@angular/core';
import { Actions, ofActionSuccessful, Store } from '@ngxs/store';
import type { AlerteFonds } from '@zuv/models';
import { catchError, EMPTY, map, type Observable } from 'rxjs';
import {
  DeleteAlertesFondRequest,
  DeleteAlertesFondSuccess,
  GetAlertesFondRequest,
  GetAlertesFondSuccess,
  PostAlertesFondRequest,
  PostAlertesFondSuccess,
} from '../alerte.action';
import type { AlerteFondsVoulue } from '../alerte.model';
import { AlerteState } from '../alerte.state';
import { Requests } from '../../store/requests';

/** What a saver wants to be told about the value of a fund. The widget itself tells what fails. */
@Injectable({ providedIn: 'root' })
export class AlerteVlProvider {
  private readonly actions = inject(Actions);
  private readonly requests = inject(Requests);
  private readonly store = inject(Store);

  /** His current alerts on this fund; those that follow are about it. The page itself says when they don't load. */
  getAlertesFond(idFonds: string): Observable<AlerteFonds[]> {
    return this.requests
      .ask(new GetAlertesFondRequest({ idFonds, statut: 'EN_COURS' }), GetAlertesFondSuccess)
      .pipe(
        map(() => this.store.selectSnapshot(AlerteState.currentAlertesFond)),
        catchError(() => EMPTY),
      );
  }

  postAlerteFond(alertes: readonly AlerteFondsVoulue[]): Observable<unknown> {
    return this.requests.ask(new PostAlertesFondRequest(alertes), PostAlertesFondSuccess);
  }

  /** All of them. */
  deleteAlerte(): Observable<unknown> {
    return this.requests.ask(new DeleteAlertesFondRequest(), DeleteAlertesFondSuccess);
  }

  /** Each time that they have been deleted, from wherever. */
  deletedAlerte(): Observable<unknown> {
    return this.actions.pipe(ofActionSuccessful(DeleteAlertesFondSuccess));
  }
}
