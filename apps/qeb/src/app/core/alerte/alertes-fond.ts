import { inject } from '@angular/core';
import { Action, type StateContext } from '@ngxs/store';
import type { AlerteFonds } from '@zuv/models';
import { catchError, concat, forkJoin, last, mergeMap, type Observable, of, tap, throwError } from 'rxjs';
import { AppShowSnackBar } from '../app/app.action';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import {
  DeleteAlertesFondRequest,
  DeleteAlertesFondSuccess,
  GetAlertesFondRequest,
  GetAlertesFondSuccess,
  PostAlertesFondRequest,
  PostAlertesFondSuccess,
} from './alerte.action';
import type { AlerteFondsVoulue, AlerteModel } from './alerte.model';
import { AlerteService } from './alerte.service';

type Context = StateContext<AlerteModel>;

/** The part of the slice that holds what a saver wants to be told about the value of a fund. */
export abstract class AlertesFond {
  protected readonly service = inject(AlerteService);

  @Action(GetAlertesFondRequest, { cancelUncompleted: true })
  getAlertesFondRequest(ctx: Context, { payload: { idFonds, statut } }: GetAlertesFondRequest) {
    if (ctx.getState().currentAlertesFond.some(alerte => alerte.idFonds !== idFonds)) {
      ctx.patchState({ currentAlertesFond: [] });
    }
    return this.service.getAlertesFonds(idFonds, statut).pipe(
      tap(currentAlertesFond => ctx.patchState({ currentAlertesFond })),
      mergeMap(() => ctx.dispatch(new GetAlertesFondSuccess())),
    );
  }

  @Action(PostAlertesFondRequest)
  postAlerteFondRequest(ctx: Context, { payload: wanted }: PostAlertesFondRequest) {
    const [first] = wanted;
    if (!first) {
      return;
    }
    const current = ctx.getState().currentAlertesFond;
    const requests = wanted.map(alerte => {
      const held = current.find(one => isSameKind(one, alerte));
      return held
        ? this.service.putAlerteFonds({ ...alerte, id: held.id })
        : this.service.postAlerteFonds(alerte);
    });
    return concat(...requests).pipe(
      last(),
      this.reloadAfterFailure(ctx, first.idFonds),
      mergeMap(() => {
        this.tellChange(ctx, new PostAlertesFondSuccess());
        // They are saved, whether or not they can be read back.
        return ctx.dispatch(currentOf(first.idFonds)).pipe(catchError(() => of(null)));
      }),
    );
  }

  @Action(DeleteAlertesFondRequest)
  deleteAlerteFondRequest(ctx: Context) {
    const current = ctx.getState().currentAlertesFond;
    const [first] = current;
    if (!first) {
      return ctx.dispatch([new DeleteAlertesFondSuccess(), snackBar('ui.page.error.noalertes')]);
    }
    return forkJoin(current.map(({ id }) => this.service.deleteAlerteFond(id))).pipe(
      this.reloadAfterFailure(ctx, first.idFonds),
      tap(() => {
        ctx.patchState({ currentAlertesFond: [] });
        this.tellChange(ctx, new DeleteAlertesFondSuccess());
      }),
    );
  }

  /** The plans say which funds have an alert. */
  private tellChange(ctx: Context, success: object): void {
    ctx.dispatch([success, snackBar('ui.page.error.changeffectue'), new NewDispositifRequest(true)]);
  }

  /** Some of the changes may have been made: the next one must know them. */
  private reloadAfterFailure<T>(ctx: Context, idFonds: string) {
    return catchError<T, Observable<never>>((failure: unknown) =>
      ctx.dispatch(currentOf(idFonds)).pipe(
        catchError(() => of(null)),
        mergeMap(() => throwError(() => failure)),
      ),
    );
  }
}

const currentOf = (idFonds: string) => new GetAlertesFondRequest({ idFonds, statut: 'EN_COURS' });
const snackBar = (message: string) => new AppShowSnackBar({ message, opts: { duration: 5000 } });

/** Absent and null are the same to the back end. */
function isSameKind(held: AlerteFonds, wanted: AlerteFondsVoulue): boolean {
  return (
    held.idFonds === wanted.idFonds &&
    held.type === wanted.type &&
    (held.sens ?? null) === (wanted.sens ?? null)
  );
}
