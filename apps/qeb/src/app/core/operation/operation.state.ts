/*
 * Holds the saver's operations in one NGXS slice and loads them through two services. A request
 * handler either writes the answer itself or dispatches a success action; some of these are stored
 * by a second handler here, others are only passed on. Handlers return their stream, so a dispatch
 * ends only after the answer has been dealt with. The operation of a service request and this
 * year's operations are reused until an operation is recorded or outdated; the other loads ask the
 * back end each time.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Action, createSelector, Selector, State, type StateContext } from '@ngxs/store';
import type { Operation } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import { catchError, forkJoin, map, mergeMap, type Observable, of, tap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { ErrorSecurityEnum } from '../error-handler/error-codes';
import { AddZuvError, toZuvError, ZuvErrorType } from '../error-handler/zuv-error';
import { IndividuService } from '../individu/individu.service';
import {
  GenericOperationExceptionnelSuccess,
  GenericOperationRequest,
  GenericOperationSuccess,
  HasOperationEnCoursRequest,
  OperationArt83Success,
  OperationByIdError,
  OperationByIdRequest,
  OperationByIdSuccess,
  OperationByYearRequest,
  OperationDebutSaisie,
  OperationDebutSaisieSuccess,
  OperationEnCoursByIdDSRequest,
  OperationEnCoursRequest,
  OperationRequest,
  OperationsConcomitantesRequest,
  OperationsConcomitantesSuccess,
  OperationSuccess,
  OperationVVDFRequest,
  PostBulletinsOptions,
  PostBulletinsOptionsOi,
  PostBulletinsOptionsOiSuccess,
  PostBulletinsOptionsSuccess,
} from './operation.action';
import type { HasOperationEnCours } from './operation.model';
import { OperationOutdated, OperationRecorded } from './operation-recorded.action';
import { OperationService } from './operation.service';
import { filterResponseOp, flagEnCours } from './operations-en-cours';

/**
 * An optional field is absent until something is stored in it. The two records start empty and
 * have a four-digit year as key, so a missing year means "not loaded" and an empty list means
 * "loaded, none found".
 */
export interface OperationModel {
  /**
   * True only during the loads that go through `pendingWhile`: the forms, one operation by
   * reference, and the generic list.
   */
  pending: boolean;
  /** Forms that wait for the saver's answer; absent until loaded. */
  bulletinsOptions?: Operation[];
  /**
   * Also undefined when the back end answered with an empty list.
   */
  operationById?: Operation;
  /** Those that go with the form in hand. */
  operationsConcomitantes?: Operation[];
  /** The payment that was accepted last, into a plan and into a retirement contract. */
  operation?: Partial<Operation>;
  operationArt83?: Partial<Operation>;
  /**
   * Replaced as a whole by each request: a kind that the latest one didn't ask for disappears.
   */
  hasOperationEnCours: HasOperationEnCours;
  /** Of the last query. */
  operationsEnCours?: Operation[];
  /**
   * Its own `idDS` tells whether a new request can be skipped.
   */
  operationByIdDS?: Operation;
  /** By year. */
  operationByYear: Record<string, Operation[]>;
  /** Made in the year that they stand under. */
  operationsVVDF: Record<string, Operation[]>;
}

/**
 * Serves as the defaults and again at a reset. Handlers must therefore replace the nested objects,
 * never write into them.
 */
export const OPERATION_INITIAL_STATE: OperationModel = {
  pending: false,
  hasOperationEnCours: {},
  operationByYear: {},
  operationsVVDF: {},
};

type Context = StateContext<OperationModel>;

/** The saver's operations, as journeys need them. */
@State<OperationModel>({ name: 'OperationState', defaults: OPERATION_INITIAL_STATE })
@Injectable()
export class OperationState {
  private readonly service = inject(OperationService);
  /**
   * The waiting forms come from this service, the other operations from `OperationService`.
   */
  private readonly individu = inject(IndividuService);

  @Selector()
  static pending({ pending }: OperationModel): boolean {
    return pending;
  }

  @Selector()
  static bulletinsOptions({ bulletinsOptions }: OperationModel): Operation[] | undefined {
    return bulletinsOptions;
  }

  @Selector()
  static operationById({ operationById }: OperationModel): Operation | undefined {
    return operationById;
  }

  @Selector()
  static operationsConcomitantes({ operationsConcomitantes }: OperationModel): Operation[] | undefined {
    return operationsConcomitantes;
  }

  @Selector()
  static operation({ operation }: OperationModel): Partial<Operation> | undefined {
    return operation;
  }

  @Selector()
  static operationArt83({ operationArt83 }: OperationModel): Partial<Operation> | undefined {
    return operationArt83;
  }

  @Selector()
  static hasOperationEnCours({ hasOperationEnCours }: OperationModel): HasOperationEnCours {
    return hasOperationEnCours;
  }

  /**
   * Filled by two routes, the filtered query and the generic one; whichever answered last is what
   * is read here.
   */
  @Selector()
  static operationsEnCours({ operationsEnCours }: OperationModel): Operation[] | undefined {
    return operationsEnCours;
  }

  @Selector()
  static operationByIdDS({ operationByIdDS }: OperationModel): Operation | undefined {
    return operationByIdDS;
  }

  /**
   * Each call builds a new selector with its own memo, so a caller that reads repeatedly does
   * better to keep the result. The number finds the string key: 2024 reads "2024".
   */
  static operationsByYear(year: number) {
    return createSelector(
      [OperationState],
      ({ operationByYear }: OperationModel): Operation[] | undefined => operationByYear[year],
    );
  }

  static operationsVVDF(year: number) {
    return createSelector(
      [OperationState],
      ({ operationsVVDF }: OperationModel): Operation[] | undefined => operationsVVDF[year],
    );
  }

  // Forms that the saver answers

  @Action(OperationRequest)
  operationRequest(ctx: Context) {
    // The answer is a list, and that makes `operationSuccess` store it as the waiting forms.
    return pendingWhile(ctx, this.individu.getBulletinOptions()).pipe(
      mergeMap(({ operationsIndividuelles }) => ctx.dispatch(new OperationSuccess(operationsIndividuelles))),
    );
  }

  @Action(OperationSuccess)
  operationSuccess(ctx: Context, { payload }: OperationSuccess): void {
    // One action carries two things, told apart by their shape: a list is the waiting forms, a
    // single object is the accepted payment. The patch leaves the other field as it was.
    ctx.patchState(Array.isArray(payload) ? { bulletinsOptions: payload } : { operation: payload });
  }

  @Action(OperationArt83Success)
  operationArt83Success(ctx: Context, { payload }: OperationArt83Success): void {
    ctx.patchState({ operationArt83: payload });
  }

  @Action(OperationDebutSaisie)
  operationDebutSaisie(ctx: Context, { payload }: OperationDebutSaisie) {
    // The opened form is only handed on with the success action; this slice stores nothing of it.
    return this.service
      .putDebutSaisie(payload)
      .pipe(mergeMap(form => ctx.dispatch(new OperationDebutSaisieSuccess(form))));
  }

  @Action(PostBulletinsOptions)
  postSimulationAbondement(ctx: Context, { payload: { idBo, ...answer } }: PostBulletinsOptions) {
    // `catchError` stands before `mergeMap`, so it turns a failed post into an error action but
    // doesn't catch what goes wrong while the outcome is dispatched. Either way one action
    // follows, and a refused code doesn't fail the caller's dispatch.
    return this.service.postBulletinOptions(idBo, answer).pipe(
      map(accepted => new PostBulletinsOptionsSuccess(accepted)),
      catchError((failure: HttpErrorResponse) =>
        of(
          new AddZuvError({
            ...toZuvError(ErrorSecurityEnum.SECURITY_CHECK_PASSWORD, failure, ZuvErrorType.FONCTIONNELLE),
            error: failure,
          }),
        ),
      ),
      mergeMap(outcome => ctx.dispatch(outcome)),
    );
  }

  @Action(PostBulletinsOptionsOi)
  postBulletinsOptionsOi(ctx: Context, { payload }: PostBulletinsOptionsOi) {
    return this.service
      .postDocument(payload)
      .pipe(mergeMap(answer => ctx.dispatch(new PostBulletinsOptionsOiSuccess(answer))));
  }

  @Action(OperationsConcomitantesRequest)
  operationsConcomitantesRequest(ctx: Context, { payload }: OperationsConcomitantesRequest) {
    // On an empty answer the service completes without a value: no success action follows, and the
    // list stored before stays.
    return this.service
      .getOperationsConcomitantes(payload.idOp)
      .pipe(mergeMap(operations => ctx.dispatch(new OperationsConcomitantesSuccess(operations))));
  }

  @Action(OperationsConcomitantesSuccess)
  operationsConcomitantesSuccess(ctx: Context, { payload }: OperationsConcomitantesSuccess): void {
    ctx.patchState({ operationsConcomitantes: payload });
  }

  // Single operations and lists

  @Action(OperationByIdRequest)
  operationByIdRequest(ctx: Context, { ref, failSafe }: OperationByIdRequest) {
    // The answer is a list, of which the first element counts. An empty one still gives a success,
    // with undefined, which clears `operationById`.
    return pendingWhile(ctx, this.service.getDetailsOp(ref)).pipe(
      map(([operation]) => new OperationByIdSuccess(operation)),
      catchError((failure: HttpErrorResponse) => {
        // Rethrown without `failSafe`, so that the caller's dispatch fails. `operationById` keeps
        // its former value in both cases.
        if (failSafe) return of(new OperationByIdError());
        throw failure;
      }),
      mergeMap(outcome => ctx.dispatch(outcome)),
    );
  }

  @Action(OperationByIdSuccess)
  operationByIdSuccess(ctx: Context, { payload }: OperationByIdSuccess): void {
    ctx.patchState({ operationById: payload });
  }

  @Action(HasOperationEnCoursRequest)
  hasOperationEncoursRequest(ctx: Context, { payload: queries }: HasOperationEnCoursRequest) {
    // One request for each query; its types decide which flag the answer sets.
    const flags = queries.map(query =>
      this.service.getOperations(query).pipe(map(operations => flagEnCours(operations, query.typeOI))),
    );
    // Waits for all the answers and writes once: `{ hasRachEnCours: true }` and `{
    // hasPrimeEnCours: false }` become one object. If one request fails, or there is no query,
    // nothing is written and the former flags stay.
    return forkJoin(flags).pipe(
      tap(asked => ctx.patchState({ hasOperationEnCours: Object.assign({}, ...asked) })),
    );
  }

  @Action(OperationEnCoursRequest)
  getOperationEnCours(ctx: Context, { payload }: OperationEnCoursRequest) {
    return this.service
      .getOperations(payload)
      .pipe(
        tap(operations =>
          ctx.patchState({ operationsEnCours: filterResponseOp(operations, payload.typeOI) }),
        ),
      );
  }

  @Action(OperationEnCoursByIdDSRequest)
  getOperationEnCoursByIdDS(ctx: Context, { payload }: OperationEnCoursByIdDSRequest) {
    const { idDS } = payload;
    // Without an `idDS` there is nothing to look for, and the same one as before is already here.
    // When no operation matched last time, undefined was stored, so the next request asks again.
    if (!idDS || ctx.getState().operationByIdDS?.idDS === idDS) {
      return;
    }
    return this.service
      .getOperations(payload)
      .pipe(
        tap(operations =>
          ctx.patchState({ operationByIdDS: operations.find(operation => operation.idDS === idDS) }),
        ),
      );
  }

  @Action(GenericOperationRequest)
  getgenericOperationRequest(ctx: Context, { payload }: GenericOperationRequest) {
    // Statuses are codes joined by commas, so "FIN_SAISIE,VALIDE,CPTA" also takes the first
    // branch.
    const Success = payload.statut?.includes('CPTA')
      ? GenericOperationExceptionnelSuccess
      : GenericOperationSuccess;
    return pendingWhile(ctx, this.service.getOperations(payload)).pipe(
      mergeMap(operations => ctx.dispatch(new Success(operations))),
    );
  }

  @Action([GenericOperationSuccess, GenericOperationExceptionnelSuccess])
  genericOperationSuccess(ctx: Context, { payload }: GenericOperationSuccess): void {
    // Both actions are stored alike, and unfiltered, unlike the answer to
    // `OperationEnCoursRequest`.
    ctx.patchState({ operationsEnCours: payload });
  }

  @Action(OperationByYearRequest)
  operationByYearRequest(ctx: Context, { payload }: OperationByYearRequest) {
    // The date is "dd/MM/yyyy": "01/01/2024" gives the key "2024".
    const year = payload.dtDebut.slice(-4);
    return this.service.getOperations(payload).pipe(
      tap(operations => {
        // The state is read when the answer arrives, not when the request starts, so that two
        // years loaded at the same time don't overwrite each other.
        ctx.patchState({ operationByYear: { ...ctx.getState().operationByYear, [year]: operations } });
      }),
    );
  }

  @Action(OperationVVDFRequest)
  operationVVDFRequest(ctx: Context, { payload }: OperationVVDFRequest) {
    // Here the year comes first in the text, unlike in `dtDebut`.
    const year = frenchDay().slice(0, 4);
    // An empty list is truthy, so a year without operations isn't asked for again either.
    if (ctx.getState().operationsVVDF[year]) {
      return;
    }
    // The day of creation decides, whatever dates the query has: for 2025, an operation created in
    // 2024 is dropped, and so is one without a creation date.
    return this.service.getOperations(payload).pipe(
      map(operations =>
        operations.filter(({ dateCreation }) => dateCreation && frenchDay(dateCreation).startsWith(year)),
      ),
      tap(made => ctx.patchState({ operationsVVDF: { ...ctx.getState().operationsVVDF, [year]: made } })),
    );
  }

  /** Only these are kept from one request to the next. */
  @Action([OperationRecorded, OperationOutdated])
  operationRecorded(ctx: Context): void {
    // This lets the guards of both requests pass again. The record becomes empty rather than
    // undefined because its guard and its selector read a year from it.
    ctx.patchState({ operationByIdDS: undefined, operationsVVDF: {} });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    // `setState`, because a patch would leave the optional fields that the initial state doesn't
    // name.
    ctx.setState(OPERATION_INITIAL_STATE);
  }
}

/** `finalize` would come too late: what a handler writes after its stream has ended is lost. */
function pendingWhile<T>(ctx: Context, load: Observable<T>): Observable<T> {
  const end = () => ctx.patchState({ pending: false });
  // Set before the stream is subscribed to, so the flag is already up when the handler returns.
  ctx.patchState({ pending: true });
  // `next` lowers the flag before the value reaches the operators that the handler adds after
  // this. `complete` covers a load that is cancelled and ends without a value, `error` one that
  // fails.
  return load.pipe(tap({ next: end, complete: end, error: end }));
}
