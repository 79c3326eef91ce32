/*
 * Holds the annuity request while it is filled in, from the chosen contract to the submission. The
 * two forms are kept apart and merged by `bodyParam`; their flags, with the contract's path, are
 * what the sub-type query takes. Its result is stored as `codeSSMotif`, which any later answer
 * clears, so the query has to come after the last change. Submitting sends the payload of the
 * action, and announces the recorded operation before the success.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { type DemandeService, MotifRente, type ValeurListe } from '@zuv/models';
import { whenLost } from '@zuv/services';
import { filter, map, mergeMap, type Observable, tap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { DemandesService } from '../demandes-service/demandes.service';
import { OperationRecorded } from '../operation/operation-recorded.action';
import { ParametreService } from '../referentiel/parametre/parametre.service';
import {
  DemandeRenteRequest,
  DemandeRenteSuccess,
  GetPeriodiciteLovRequest,
  GetSousTypeRenteRequest,
  GetSousTypeRenteSuccess,
  ResetDemandeRente,
  UpdateChoixRente,
  UpdateInfosFiscales,
  UpdatePathParamsRequest,
} from './demande-rente.action';
import {
  CHOIX_RENTE_INITIAL_STATE,
  type ContractPath,
  type DemandeRenteBody,
  INFOS_FISCALES_INITIAL_STATE,
  type PathParams,
  type RenteFlags,
} from './demande-rente.model';
import { DemandeRenteService } from './demande-rente.service';

/** Document type of the guide for those who retire. */
export const DOC_FUTURE_RETRAITE_NAME = 'GUIDE_FUTUR_RETRAITE';

export interface DemandeRenteModel {
  idSelectedContrat?: string;
  pathParams?: PathParams;
  infosFiscalesForm: typeof INFOS_FISCALES_INITIAL_STATE;
  choixRenteForm: typeof CHOIX_RENTE_INITIAL_STATE;
  /**
   * Absent until loaded; an empty list means that the load brought nothing.
   */
  lovPeriodicite?: ValeurListe[];
  /** The legal basis of the documents. It follows from the answers, and goes when one changes. */
  codeSSMotif?: string;
}

/**
 * Every reset goes back to this object, so it must not be changed in place; `answered` copies for
 * that reason.
 */
const INITIAL_STATE: DemandeRenteModel = {
  infosFiscalesForm: INFOS_FISCALES_INITIAL_STATE,
  choixRenteForm: CHOIX_RENTE_INITIAL_STATE,
};

type Context = StateContext<DemandeRenteModel>;

/** A form changes its own fields alone: the request also needs those that it doesn't ask for. */
const answered = <Slot extends { model: object }>(slot: Slot, answers: Partial<Slot['model']>): Slot => ({
  ...slot,
  model: { ...slot.model, ...answers },
});

/** Whether a service request asks for the annuity of this contract. */
export const isAnnuityOf =
  (idContrat: string) =>
  ({ activites }: DemandeService): boolean =>
    activites.some(({ rente }) => (rente as { idContrat?: string } | undefined)?.idContrat === idContrat);

/** The annuity request that the saver is filling in. */
@State<DemandeRenteModel>({ name: 'DemandeRenteState', defaults: INITIAL_STATE })
@Injectable()
export class DemandeRenteState {
  private readonly service = inject(DemandeRenteService);
  private readonly parametres = inject(ParametreService);
  private readonly demandes = inject(DemandesService);

  @Selector()
  static idSelectedContrat({ idSelectedContrat }: DemandeRenteModel): string | undefined {
    return idSelectedContrat;
  }

  @Selector()
  static pathParams({ pathParams }: DemandeRenteModel): PathParams | undefined {
    return pathParams;
  }

  @Selector()
  static bodyParam({ infosFiscalesForm, choixRenteForm }: DemandeRenteModel): DemandeRenteBody {
    // The forms share no field name, so neither overwrites the other. `idLotUpload` isn't among
    // them: whoever builds the request has to add it.
    return { ...infosFiscalesForm.model, ...choixRenteForm.model };
  }

  @Selector()
  static lovPeriodicite({ lovPeriodicite }: DemandeRenteModel): ValeurListe[] | undefined {
    return lovPeriodicite;
  }

  @Selector()
  static codeSSMotif({ codeSSMotif }: DemandeRenteModel): string | undefined {
    return codeSSMotif;
  }

  @Selector([DemandeRenteState.pathParams])
  static sousTypeRentePathParams(path?: PathParams): ContractPath | undefined {
    // Leaves out `idInd`, which the sub-type query doesn't take. Without a path the result is
    // undefined.
    return path && { idContrat: path.idContrat, numAffilie: path.numAffilie };
  }

  @Selector([DemandeRenteState.bodyParam])
  static sousTypeRenteBodyParams({
    flagAdherentCfe,
    flagResFisc,
    flagReversion,
  }: DemandeRenteBody): RenteFlags {
    // The assertion changes the type only: until the tax question is answered, `flagResFisc` is
    // still undefined here. Read this once it has a value.
    return { flagAdherentCfe, flagResFisc: flagResFisc!, flagReversion };
  }

  @Action(ResetDemandeRente)
  reset(ctx: Context, { idSelectedContrat }: ResetDemandeRente): void {
    // Replaces the whole state, so the path, the list of frequencies and the legal basis go as
    // well.
    ctx.setState({ ...INITIAL_STATE, idSelectedContrat });
  }

  @Action(UpdatePathParamsRequest)
  updatePathParams(ctx: Context, { payload }: UpdatePathParamsRequest): void {
    ctx.patchState({ pathParams: payload });
  }

  @Action(UpdateInfosFiscales)
  updateInfosFiscales(ctx: Context, { payload }: UpdateInfosFiscales): void {
    // With `{ flagAdherentCfe: true }`, `canal` stays 'INTERNET' and `flagResFisc` keeps its
    // answer, while the legal basis is cleared in the same patch: no reader sees the new answer
    // beside the old basis.
    ctx.patchState({
      infosFiscalesForm: answered(ctx.getState().infosFiscalesForm, payload),
      codeSSMotif: undefined,
    });
  }

  @Action(UpdateChoixRente)
  updateChoixRente(ctx: Context, { payload }: UpdateChoixRente): void {
    // Clears the legal basis for each field of this form, even for a comment or a frequency, which
    // the sub-type query doesn't use.
    ctx.patchState({
      choixRenteForm: answered(ctx.getState().choixRenteForm, payload),
      codeSSMotif: undefined,
    });
  }

  @Action(GetPeriodiciteLovRequest)
  getPeriodiciteLov(ctx: Context) {
    // A null answer becomes an empty list, so that undefined keeps meaning "not loaded".
    return this.parametres
      .getListByType({ type: 'PERIODICITE_RENTE' })
      .pipe(tap(list => ctx.patchState({ lovPeriodicite: list ?? [] })));
  }

  @Action(GetSousTypeRenteRequest)
  getSousTypeRente(ctx: Context, { payload }: GetSousTypeRenteRequest) {
    // The basis is stored first, so a handler of the success action can read it from the state.
    // That action carries the answer as received, without the default.
    return this.service.getSousTypeRente(payload.pathParams, payload.bodyParams).pipe(
      // An answer without one stands for the simple annuity.
      tap(({ sousType }) => ctx.patchState({ codeSSMotif: sousType ?? MotifRente.SIMPLE })),
      mergeMap(answer => ctx.dispatch(new GetSousTypeRenteSuccess(answer))),
    );
  }

  @Action(DemandeRenteRequest)
  demandeRente(ctx: Context, { payload }: DemandeRenteRequest) {
    // `recorded` offers another way to the reference, from the list of service requests. Either
    // way the stream goes on with a `referenceOp`, and the same two actions follow.
    return this.service.postDemandeRente(payload.pathParams, payload.bodyParams).pipe(
      whenLost(() => this.recorded(payload.pathParams)),
      mergeMap(answer => ctx.dispatch([new OperationRecorded(), new DemandeRenteSuccess(answer)])),
    );
  }

  /** A contract has one annuity request at most. */
  private recorded({ idContrat }: ContractPath): Observable<{ referenceOp: string }> {
    // Without an annuity of this contract in the list, this ends with no value. Otherwise the
    // `referenceDS` of the service request serves as `referenceOp`.
    return this.demandes.getDemandes().pipe(
      map(demandes => demandes.find(isAnnuityOf(idContrat))),
      filter(demande => !!demande),
      map(({ referenceDS }) => ({ referenceOp: referenceDS })),
    );
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState(INITIAL_STATE);
  }
}
