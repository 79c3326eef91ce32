import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext, Store } from '@ngxs/store';
import type { DemandeService } from '@zuv/models';
import { catchError, map, mergeMap, type Observable, of, throwError } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { FILES } from '../device';
import { DocumentsService } from '../documents/documents.service';
import { ErrorDemandesEnum } from '../error-handler/error-codes';
import { AddZuvError, toZuvError } from '../error-handler/zuv-error';
import { IndividuState } from '../individu/individu.state';
import { IndividuRequest } from '../individu/record.action';
import { OperationOutdated, OperationRecorded } from '../operation/operation-recorded.action';
import {
  CancelDSRequest,
  CancelDSSuccess,
  DeletePjRequest,
  DemandeJetonRequest,
  DemandeJetonSuccess,
  DemandeRetraiteRequest,
  DemandeRetraiteSucess,
  DemandesRequest,
  DemandesSuccess,
  DemandeUploadRequest,
  DemandeUploadSuccess,
} from './demandes-service.action';
import { isOver } from './demandes-service.model';
import { DemandesService } from './demandes.service';

export interface DemandesModel {
  /** Absent until loaded. */
  demandes?: DemandeService[];
}

type Context = StateContext<DemandesModel>;

/** What the saver asked for and the back office has yet to treat. */
@State<DemandesModel>({ name: 'DemandesState', defaults: {} })
@Injectable()
export class DemandesState {
  private readonly store = inject(Store);
  private readonly service = inject(DemandesService);
  private readonly documents = inject(DocumentsService);
  private readonly files = inject(FILES);

  @Selector()
  static getDemandes({ demandes }: DemandesModel): DemandeService[] | undefined {
    return demandes;
  }

  @Selector()
  static demandesLoaded({ demandes }: DemandesModel): boolean {
    return !!demandes;
  }

  @Action(DemandesRequest)
  demandesRequest(ctx: Context) {
    return this.service
      .getDemandes()
      .pipe(
        mergeMap(demandes =>
          this.followTreated(ctx, demandes).pipe(mergeMap(() => ctx.dispatch(new DemandesSuccess(demandes)))),
        ),
      );
  }

  /** A request that is gone was treated, and what it asked for is in the saver's record by now. */
  private followTreated(ctx: Context, demandes: DemandeService[]): Observable<unknown> {
    const isGone = (known: DemandeService) => !demandes.some(({ id }) => id === known.id);
    return ctx.getState().demandes?.some(isGone)
      ? ctx.dispatch(new IndividuRequest(true)).pipe(catchError(() => of(null)))
      : of(null);
  }

  @Action(DemandesSuccess)
  demandesSuccess(ctx: Context, { payload }: DemandesSuccess): void {
    ctx.patchState({ demandes: payload });
  }

  @Action(CancelDSRequest)
  cancelDSRequest(ctx: Context, { payload }: CancelDSRequest) {
    // gone at once, even if the reload fails
    const drop = () =>
      ctx.patchState({ demandes: ctx.getState().demandes?.filter(({ id }) => id !== payload) });
    return this.service.cancel(payload).pipe(
      catchError((refusal: HttpErrorResponse) => {
        const refused = throwError(() => refusal);
        if (!isOver(refusal)) return refused;
        drop();
        // What an accepted request asked for is in force.
        return ctx.dispatch([new DemandesRequest(), new IndividuRequest(true)]).pipe(
          catchError(() => of(null)),
          mergeMap(() => refused),
        );
      }),
      mergeMap(() => {
        drop();
        return ctx.dispatch([new CancelDSSuccess(), new DemandesRequest()]);
      }),
    );
  }

  @Action(DemandeUploadRequest)
  demandeUploadRequest(ctx: Context, { payload }: DemandeUploadRequest) {
    return this.service.attachLotUpload(payload).pipe(
      map(() => new DemandeUploadSuccess()),
      catchError((failure: HttpErrorResponse) =>
        of(new AddZuvError(toZuvError(ErrorDemandesEnum.ATTACH_LOT_UP_ERROR, failure))),
      ),
      mergeMap(outcome => ctx.dispatch(outcome)),
    );
  }

  @Action(DeletePjRequest)
  deletePjRequest(_ctx: Context, { payload }: DeletePjRequest) {
    return this.service.deletePjInDs(payload.idOi, payload.flagAttestationSimplifiee);
  }

  @Action(DemandeJetonRequest)
  demandeJetonRequest(ctx: Context, { payload: { idRu, fileName } }: DemandeJetonRequest) {
    return this.service.getJeton(idRu).pipe(
      mergeMap(jeton => this.documents.telecharger(jeton)),
      mergeMap(file => this.files.appSaveAs(fileName, file)),
      mergeMap(() => ctx.dispatch(new DemandeJetonSuccess())),
    );
  }

  @Action(DemandeRetraiteRequest)
  demandeRetraiteRequest(ctx: Context, { payload }: DemandeRetraiteRequest) {
    const saver = this.store.selectSnapshot(IndividuState.individu);
    return this.service
      .postDateRetraite(payload, saver?.codeEntreprise)
      .pipe(mergeMap(() => ctx.dispatch([new DemandeRetraiteSucess(), new DemandesRequest()])));
  }

  @Action([OperationRecorded, OperationOutdated, GlobalReinit])
  forget(ctx: Context): void {
    ctx.setState({});
  }
}
