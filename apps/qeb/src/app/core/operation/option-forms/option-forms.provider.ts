import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Operation } from '@zuv/models';
import { catchError, map, type Observable, of, switchMap } from 'rxjs';
import { Requests } from '../../store/requests';
import { DocJetonRequest } from '../journal/journal.action';
import {
  OperationByIdRequest,
  OperationDebutSaisie,
  OperationDebutSaisieSuccess,
  PostBulletinsOptions,
  PostBulletinsOptionsOi,
  PostBulletinsOptionsOiSuccess,
  PostBulletinsOptionsSuccess,
} from '../operation.action';
import type { BulletinOptionsAnswer } from '../operation.model';
import { OperationState } from '../operation.state';

/** What the journeys of all option forms ask: bonus, maturity, leave days. Each stream fails with its request. */
@Injectable({ providedIn: 'root' })
export class OptionFormsProvider {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);

  /** Loaded anew, since it may have been answered meanwhile; null when there is no such operation. */
  getBulletinOptions(ref: string): Observable<Operation | null> {
    return this.store.dispatch(new OperationByIdRequest(ref)).pipe(
      map(() => this.store.selectSnapshot(OperationState.operationById)),
      map(form => (form?.idOpeInd === ref ? form : null)),
      catchError((failure: unknown) => {
        if (failure instanceof HttpErrorResponse && failure.status === 404) return of(null);
        throw failure;
      }),
    );
  }

  putDebutSaisie(idOp: string): Observable<Operation> {
    return this.requests
      .ask(new OperationDebutSaisie(idOp), OperationDebutSaisieSuccess)
      .pipe(map(({ payload }) => payload));
  }

  /** A refusal is recorded as `SECURITY_CHECK_PASSWORD`, and the stream ends without an answer. */
  postBulletinOptions(idBo: string, answer: BulletinOptionsAnswer): Observable<{ referenceOp: string }> {
    return this.requests
      .ask(new PostBulletinsOptions({ idBo, ...answer }), PostBulletinsOptionsSuccess)
      .pipe(map(({ payload }) => payload));
  }

  /** Has the option notice written, and emits once the saver has it. */
  getDocumentBO(idBo: string, fileName: string): Observable<unknown> {
    return this.requests
      .ask(new PostBulletinsOptionsOi(idBo), PostBulletinsOptionsOiSuccess)
      .pipe(
        switchMap(({ payload }) => this.store.dispatch(new DocJetonRequest(payload.data.text, fileName))),
      );
  }
}
