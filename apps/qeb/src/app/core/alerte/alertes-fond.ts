import { inject } from '@angular/core';
import { Action, type StateContext } from '@ngxs/store';
import type { AlerteFonds } from '@zuv/models';
import { whenLost } from '@zuv/services';
import {
  catchError,
  concat,
  filter,
  forkJoin,
  last,
  map,
  mergeMap,
  type Observable,
  of,
  tap,
  throwError,
} from 'rxjs';
import { AppShowSnackBar } from '../app/app.action';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import { OperationOutdated } from '../operation/operation-recorded.action';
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
    if (ctx.getState().currentIdFonds !== idFonds) {
      ctx.patchState({ currentIdFonds: idFonds, currentAlertesFond: [], isAlertesFondOutdated: false });
    }
    return this.service.getAlertesFonds(idFonds, statut).pipe(
      tap(currentAlertesFond => ctx.patchState({ currentAlertesFond, isAlertesFondOutdated: false })),
      mergeMap(() => ctx.dispatch(new GetAlertesFondSuccess())),
    );
  }

  @Action(PostAlertesFondRequest)
  postAlerteFondRequest(ctx: Context, { payload: wanted }: PostAlertesFondRequest) {
    const [first] = wanted;
    if (!first) {
      return;
    }
    const save = (current: AlerteFonds[]) =>
      wanted.map(alerte => {
        const held = current.find(one => isSameKind(one, alerte));
        return held
          ? this.service.putAlerteFonds({ ...alerte, id: held.id })
          : this.service.postAlerteFonds(alerte).pipe(whenLost(() => this.recorded(alerte)));
      });
    return this.current(ctx).pipe(
      mergeMap(current => concat(...save(current)).pipe(last(), this.reloadAfterFailure(ctx, first.idFonds))),
      mergeMap(() => {
        this.tellChange(ctx, new PostAlertesFondSuccess());
        // They are saved, whether or not they can be read back.
        return this.readBack(ctx, first.idFonds);
      }),
    );
  }

  @Action(DeleteAlertesFondRequest)
  deleteAlerteFondRequest(ctx: Context) {
    return this.current(ctx).pipe(mergeMap(current => this.deleteAll(ctx, current)));
  }

  private deleteAll(ctx: Context, current: AlerteFonds[]): Observable<unknown> {
    const [first] = current;
    if (!first) {
      return ctx.dispatch([new DeleteAlertesFondSuccess(), snackBar('ui.page.error.noalertes')]);
    }
    return forkJoin(current.map(({ id }) => this.service.deleteAlerteFond(id))).pipe(
      this.reloadAfterFailure(ctx, first.idFonds),
      tap(() => {
        if (!hasMovedOn(ctx, first.idFonds)) ctx.patchState({ currentAlertesFond: [] });
        this.tellChange(ctx, new DeleteAlertesFondSuccess());
      }),
    );
  }

  /** What a change starts from. An outdated list would double an alert, or leave one that is said to be deleted. */
  private current(ctx: Context): Observable<AlerteFonds[]> {
    const { currentIdFonds, isAlertesFondOutdated } = ctx.getState();
    const loaded =
      currentIdFonds && isAlertesFondOutdated ? ctx.dispatch(currentOf(currentIdFonds)) : of(undefined);
    return loaded.pipe(map(() => ctx.getState().currentAlertesFond));
  }

  private recorded(wanted: AlerteFondsVoulue): Observable<unknown> {
    return this.service
      .getAlertesFonds(wanted.idFonds, 'EN_COURS')
      .pipe(filter(held => held.some(one => isSameKind(one, wanted))));
  }

  private readBack(ctx: Context, idFonds: string): Observable<unknown> {
    if (hasMovedOn(ctx, idFonds)) return of(null);
    ctx.patchState({ isAlertesFondOutdated: true });
    return ctx.dispatch(currentOf(idFonds)).pipe(catchError(() => of(null)));
  }

  /** The plans say which funds have an alert. Their failure is not that of the change: the next page loads them. */
  private tellChange(ctx: Context, success: object): void {
    ctx
      .dispatch([success, snackBar('ui.page.error.changeffectue'), new NewDispositifRequest(true)])
      .subscribe({ error: () => ctx.dispatch(new OperationOutdated()) });
  }

  /** Some of the changes may have been made: the next one must know them. */
  private reloadAfterFailure<T>(ctx: Context, idFonds: string) {
    return catchError<T, Observable<never>>((failure: unknown) =>
      this.readBack(ctx, idFonds).pipe(mergeMap(() => throwError(() => failure))),
    );
  }
}

const currentOf = (idFonds: string) => new GetAlertesFondRequest({ idFonds, statut: 'EN_COURS' });
const snackBar = (message: string) => new AppShowSnackBar({ message, opts: { duration: 5000 } });

/** The saver has opened another fund while a change was under way: the list is that fund's now. */
function hasMovedOn(ctx: Context, idFonds: string): boolean {
  return (ctx.getState().currentIdFonds ?? idFonds) !== idFonds;
}

/** Absent and null are the same to the back end. */
function isSameKind(held: AlerteFonds, wanted: AlerteFondsVoulue): boolean {
  return (
    held.idFonds === wanted.idFonds &&
    held.type === wanted.type &&
    (held.sens ?? null) === (wanted.sens ?? null)
  );
}
