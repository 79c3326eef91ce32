/*
 * Keeps the choices made for an incoming transfer, and submits it with a guard against duplicates.
 * Before it posts, `send` reads the list again and compares it with the one held so far; a new
 * entry of the same kind stops the request. The same comparison serves to find the request again
 * when its answer is lost. The guard thus depends on `demandesTransfertEntrant` having been loaded
 * beforehand, and on `codeSSMotif` naming the kind.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import type { DemandeTransfertEntrant } from '@zuv/models';
import { keepOnNavigation, whenLost } from '@zuv/services';
import { filter, map, mergeMap, type Observable, tap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { AddZuvError, toZuvError } from '../error-handler/zuv-error';
import {
  ContratPerSelectedDTERequest,
  DemandeTransfertEntrantRequest,
  GetDemandesTransfertEntrantRequest,
  ResetDTE,
  UpdateFormStepDTERequest,
  UpdateIdLotUploadDTERequest,
  UpdatePathParamsDTERequest,
} from './demande-transfert-entrant.action';
import {
  type DemandeTransfertEntrantModel as Model,
  DTE_INITIAL_STATE,
  ErrorTransfertEntrantEnum,
} from './demande-transfert-entrant.model';
import { DemandeTransfertEntrantService } from './demande-transfert-entrant.service';

type Context = StateContext<Model>;

/** The request to bring savings in from elsewhere, and the earlier ones. */
@State<Model>({ name: 'DemandeTransfertEntrantState', defaults: DTE_INITIAL_STATE })
@Injectable()
export class DemandeTransfertEntrantState {
  private readonly service = inject(DemandeTransfertEntrantService);

  @Selector()
  static formStep({ formStep }: Model) {
    return formStep;
  }

  @Selector()
  static codeSSMotif({ codeSSMotif }: Model) {
    return codeSSMotif;
  }

  @Selector()
  static demandesTransfertEntrant({ demandesTransfertEntrant }: Model) {
    return demandesTransfertEntrant;
  }

  @Selector()
  static contratPerSelected({ contratPerSelected }: Model) {
    return contratPerSelected;
  }

  @Selector()
  static pathParams({ pathParams }: Model) {
    return pathParams;
  }

  @Selector()
  static bodyParam({ bodyParam }: Model) {
    return bodyParam;
  }

  @Selector()
  static idLotUpload({ idLotUpload }: Model) {
    return idLotUpload;
  }

  @Selector()
  static demande({ demande }: Model) {
    return demande;
  }

  @Action(GetDemandesTransfertEntrantRequest)
  getDemandes(ctx: Context) {
    // Sets the list that later looks compare with: whatever it holds counts as known.
    return this.service
      .getDemandes()
      .pipe(tap(demandesTransfertEntrant => ctx.patchState({ demandesTransfertEntrant })));
  }

  @Action(ContratPerSelectedDTERequest)
  selectContrat(ctx: Context, { payload }: ContratPerSelectedDTERequest): void {
    ctx.patchState({ contratPerSelected: payload });
  }

  @Action(UpdatePathParamsDTERequest)
  updatePathParams(ctx: Context, { payload }: UpdatePathParamsDTERequest): void {
    ctx.patchState({ pathParams: payload });
  }

  @Action(UpdateIdLotUploadDTERequest)
  updateIdLotUpload(ctx: Context, { idLotUpload }: UpdateIdLotUploadDTERequest): void {
    ctx.patchState({ idLotUpload });
  }

  @Action(UpdateFormStepDTERequest)
  updateFormStep(ctx: Context, { formStep, codeSSMotif }: UpdateFormStepDTERequest): void {
    // Both are replaced at once, so the motive has to be passed again at each step, even when it
    // stays the same.
    ctx.patchState({ formStep, codeSSMotif });
  }

  /**
   * A refusal is recorded, and fails the request too. So does a request of the same kind that came in since the list was
   * read, from another window for one: the next attempt knows it, and is sent.
   */
  @Action(DemandeTransfertEntrantRequest)
  send(ctx: Context, { payload: { pathParams, bodyParams, isJYX } }: DemandeTransfertEntrantRequest) {
    // Read once at the start, so both looks search for the same kind even if the saver changes
    // step meanwhile.
    const { codeSSMotif } = ctx.getState();
    // A function, so that its look begins only when called. By then the first look has renewed the
    // list, and only what was recorded after it counts as new.
    const recorded = () => this.newDemande(ctx, codeSSMotif).pipe(filter(demande => !!demande));
    return this.newDemande(ctx, codeSSMotif).pipe(
      mergeMap(other => {
        // Takes the form of an HTTP conflict, so it goes through the same error handling as a
        // refusal by the back end. Say the list held A and now reads A, B, with B of this kind:
        // the request stops here. At the next attempt B is known, and the post goes out.
        if (other) throw new HttpErrorResponse({ status: 409 });
        // `pathParams` is passed on for `isJYX` alone; otherwise it is ignored, even if present.
        return this.service.postDemande(bodyParams, isJYX ? pathParams : undefined).pipe(whenLost(recorded));
      }),
      tap({
        next: demande => ctx.patchState({ demande }),
        // Reports the failure without swallowing it: `tap` lets the error through, so the action
        // fails as well. It also covers a failure of the first look.
        error: (failure: unknown) =>
          ctx.dispatch(new AddZuvError(toZuvError(ErrorTransfertEntrantEnum.DEMANDE_ERROR, failure))),
      }),
    );
  }

  /**
   * One of this kind that the list held so far lacks. The list is then the new one. The request waits for this look, and
   * is sent though the saver goes on to another page.
   */
  private newDemande(ctx: Context, type?: string): Observable<DemandeTransfertEntrant | undefined> {
    // Taken before the call, because the `tap` below overwrites the list; read afterwards, it
    // would contain every entry and nothing would be new.
    const known = ctx.getState().demandesTransfertEntrant;
    // With no list held there is nothing to compare with, so no entry counts as new and the post
    // goes ahead. An empty list is different: it makes every entry new.
    const isNew = ({ referenceDS: id }: DemandeTransfertEntrant) =>
      !!known && !known.some(({ referenceDS }) => referenceDS === id);
    return this.service.getDemandes(keepOnNavigation()).pipe(
      tap(demandesTransfertEntrant => ctx.patchState({ demandesTransfertEntrant })),
      map(all => all.find(demande => demande.type === type && isNew(demande))),
    );
  }

  @Action([ResetDTE, GlobalReinit])
  reset(ctx: Context): void {
    // Drops the list too, so it must be loaded again before duplicates can be told.
    ctx.setState(DTE_INITIAL_STATE);
  }
}
