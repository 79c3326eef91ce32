import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext, Store } from '@ngxs/store';
import {
  type CasRachat,
  type PositionsEligibles,
  type RachatProgramme,
  type SimulationRachat,
  TypeMotif,
} from '@zuv/models';
import {
  catchError,
  forkJoin,
  map,
  mergeMap,
  type Observable,
  of,
  retry,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import { DispositifsState } from '../dispositifs/dispositifs.state';
import { ErrorRachatEnum } from '../error-handler/error-codes';
import { AddZuvError, toZuvError, ZuvErrorType } from '../error-handler/zuv-error';
import { JuridiqueService } from '../juridique/juridique.service';
import { reglementEntreprise } from '../operation/operation-facts';
import {
  resetAllDispositifForm,
  started,
  withDataParcours,
  withFormProgramme,
  withNewAmounts,
  withoutSimulation,
  withPositions,
  withSeuil,
} from './entries';
import { withNonEligible } from './positions-eligibles';
import {
  AjoutSeuilFond,
  DeleteRachatProgrammeRequest,
  DeleteSeuilFond,
  DemandeRachatRequest,
  GetBaseJuridiqueByEntIdRequest,
  GetDettesRequest,
  GetDettesSuccess,
  GetInformationsRachatExceptionnel,
  RachatPositionsEligiblesDispoRequest,
  RachatPositionsEligiblesRequest,
  RachatProgPositionEligibleRequest,
  RachatProgProgrammeRequest,
  RachatProgRequest,
  RachatRequest,
  RachatSuccess,
  ResetRachat,
  SetChoixRemboursement,
  SetDispositifForm,
  SetFormProgramme,
  SetModeReglement,
  SetParcours,
  SimulationRachatRequest,
  ValidateReglement,
  ValidateUpload,
  ValidateUploadIbanNotaire,
} from './rachat.action';
import {
  type DataParcours,
  parcoursKey,
  RACHAT_INITIAL_STATE,
  type RachatModel,
  type RachatSynthese,
} from './rachat.model';
import { RachatService } from './rachat.service';
import { syntheseOfDemande, syntheseOfProgramme, syntheseOfRachat } from './synthese';

type Context = StateContext<RachatModel>;

const POSITIONS_ATTEMPTS = 3;
const EMPTY_SIMULATION: SimulationRachat = {
  montantNet: 0,
  datePrevReglementFCP: null,
  operationsIndividuellesDto: [],
};

/** What a withdrawal has loaded and what the saver has entered for it; and his scheduled withdrawals. */
@State<RachatModel>({ name: 'RachatState', defaults: RACHAT_INITIAL_STATE })
@Injectable()
export class RachatState {
  private readonly store = inject(Store);
  private readonly service = inject(RachatService);
  private readonly juridique = inject(JuridiqueService);

  @Selector()
  static all(state: RachatModel): RachatModel {
    return state;
  }

  @Selector()
  static getCurrentDataParcours(state: RachatModel): DataParcours | undefined {
    return state.parcoursMotif[parcoursKey(state)];
  }

  @Selector()
  static programmes({ programmes }: RachatModel): RachatProgramme[] | undefined {
    return programmes;
  }

  // What is loaded

  @Action(GetBaseJuridiqueByEntIdRequest, { cancelUncompleted: true })
  getBaseJuridiqueByEntIdRequest(ctx: Context, { payload }: GetBaseJuridiqueByEntIdRequest) {
    const isPacte = payload.contratFlagDeployePacte;
    ctx.patchState({ art83BaseJuridique: undefined });
    return this.juridique.getReferentiels(payload).pipe(
      map(bases =>
        bases
          .filter(({ motifArt83, motifArt83PER }) =>
            // A contract that doesn't say has no case.
            isPacte ? motifArt83PER : isPacte === false && motifArt83,
          )
          .filter(({ typeMotif }) => typeMotif !== TypeMotif.LIQUIDATION),
      ),
      tap(art83BaseJuridique => ctx.patchState({ art83BaseJuridique })),
    );
  }

  @Action(RachatPositionsEligiblesRequest, { cancelUncompleted: true })
  getPositionsEligibles(ctx: Context, { payload }: RachatPositionsEligiblesRequest) {
    if (RachatState.getCurrentDataParcours(ctx.getState())?.positionsEligibles) return;
    return this.positions(payload).pipe(
      tap(positionsEligibles => ctx.setState(state => withDataParcours(state, { positionsEligibles }))),
    );
  }

  @Action(RachatPositionsEligiblesDispoRequest)
  getPositionsEligiblesDisponibles(ctx: Context) {
    if (ctx.getState().positionsEligiblesDispo) return;
    return this.positions({}).pipe(
      tap(positionsEligiblesDispo => ctx.patchState({ positionsEligiblesDispo })),
    );
  }

  /** What is held back is what the plans hold beyond the answer: both are read at the same moment. */
  private positions(cas: CasRachat): Observable<PositionsEligibles> {
    return forkJoin([this.eligible(cas), this.store.dispatch(new NewDispositifRequest(true))]).pipe(
      map(([answer]) =>
        withNonEligible(
          answer,
          this.store.selectSnapshot(DispositifsState.allDispositifs) ?? [],
          !cas.idSousMotif,
        ),
      ),
    );
  }

  private eligible(cas: CasRachat): Observable<PositionsEligibles> {
    return this.service.getPosisitionsEligibles(cas).pipe(
      retry({
        count: POSITIONS_ATTEMPTS - 1,
        // What the back end refuses, it would refuse again.
        delay: (failure: HttpErrorResponse) =>
          failure.status >= 400 && failure.status < 500 ? throwError(() => failure) : timer(300),
      }),
    );
  }

  @Action(RachatProgPositionEligibleRequest)
  getPositionsEligibleProg(ctx: Context) {
    return ctx.getState().positionsEligiblesProg ? undefined : this.readPositionsProg(ctx);
  }

  private readPositionsProg(ctx: Context) {
    return this.service
      .getRachatProgrammesPositionsEligibles()
      .pipe(tap(positionsEligiblesProg => ctx.patchState({ positionsEligiblesProg })));
  }

  @Action(GetDettesRequest)
  getDettesRequest(ctx: Context, { payload }: GetDettesRequest) {
    return this.service
      .getDettes(payload)
      .pipe(mergeMap(dettes => ctx.dispatch(new GetDettesSuccess(dettes))));
  }

  @Action(GetInformationsRachatExceptionnel)
  getInformationsRachatExceptionnel(ctx: Context, { payload }: GetInformationsRachatExceptionnel): void {
    ctx.patchState({ infosRachatExceptionnel: payload });
  }

  @Action(RachatProgProgrammeRequest)
  rachatProgProgrammeRequest(ctx: Context) {
    return this.service.getRachatProgrammes().pipe(tap(programmes => ctx.patchState({ programmes })));
  }

  @Action(DeleteRachatProgrammeRequest)
  deleteRachatProgrammeRequest(ctx: Context, { payload }: DeleteRachatProgrammeRequest) {
    return this.service
      .deleteRachatProgramme(payload)
      .pipe(
        tap(() =>
          ctx.patchState({ programmes: ctx.getState().programmes?.filter(({ id }) => id !== payload) }),
        ),
      );
  }

  // What the saver enters

  @Action(SetParcours)
  setParcours(ctx: Context, { typeParcours, choixRachatForm }: SetParcours): void {
    ctx.setState(state => started(state, typeParcours, choixRachatForm));
  }

  @Action(SetFormProgramme)
  setFormProgramme(ctx: Context, { payload }: SetFormProgramme): void {
    ctx.setState(state => withFormProgramme(state, payload));
  }

  @Action(SetChoixRemboursement)
  setChoixRemboursement(ctx: Context, { payload }: SetChoixRemboursement): void {
    if (payload === ctx.getState().choixRemboursement) return;
    ctx.setState(state => ({ ...resetAllDispositifForm(state), choixRemboursement: payload }));
  }

  @Action(SetDispositifForm)
  setDispositifForm(ctx: Context, { payload: { code, form, excludeDispo } }: SetDispositifForm): void {
    ctx.setState(state => ({
      ...withNewAmounts(state),
      formByDispositif: { ...state.formByDispositif, [code]: form },
      switchDispositif: { ...state.switchDispositif, [code]: excludeDispo },
    }));
  }

  @Action(AjoutSeuilFond)
  ajoutSeuilFond(ctx: Context, { payload }: AjoutSeuilFond): void {
    ctx.setState(state => withSeuil(state, payload, payload));
  }

  @Action(DeleteSeuilFond)
  deleteSeuilFond(ctx: Context, { payload }: DeleteSeuilFond): void {
    ctx.setState(state => withSeuil(state, payload));
  }

  @Action(ValidateUpload)
  validateUpload(ctx: Context, { idLot, flagAttestationSimplifiee }: ValidateUpload): void {
    ctx.setState(state => ({
      ...withDataParcours(state, { lotUpload: idLot, isUploadValidated: true, flagAttestationSimplifiee }),
      // With a batch, a notary's bank details can be asked for.
      isReglementValidated: undefined,
    }));
  }

  @Action(SetModeReglement)
  setModeReglement(ctx: Context, { payload }: SetModeReglement): void {
    ctx.setState(state => ({
      ...withoutSimulation(state),
      modeReglement: payload,
      isReglementValidated: undefined,
    }));
  }

  @Action(ValidateUploadIbanNotaire)
  validateUploadIbanNotaire(ctx: Context): void {
    ctx.patchState({ isUploadIbanNotaireValidated: true });
  }

  @Action(ValidateReglement)
  validateReglement(ctx: Context): void {
    ctx.patchState({ isReglementValidated: true });
  }

  /** The page that the saver leaves for may just have loaded the schedules. */
  @Action(ResetRachat)
  resetRachat(ctx: Context): void {
    ctx.setState(({ programmes }) => ({ ...RACHAT_INITIAL_STATE, programmes }));
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState(RACHAT_INITIAL_STATE);
  }

  // What is sent

  @Action(SimulationRachatRequest, { cancelUncompleted: true })
  simulationRachatRequest(ctx: Context, { payload }: SimulationRachatRequest) {
    ctx.setState(withoutSimulation);
    const isEmpty = ctx.getState().choixRemboursement === 'PARTIEL' && !payload.instructions.length;
    return (isEmpty ? of(EMPTY_SIMULATION) : this.service.postSimulationRachat(payload)).pipe(
      tap(answer =>
        ctx.patchState({
          rachatParams: payload,
          rachatSimulationResponse: answer,
          isFullEntPay: answer.operationsIndividuellesDto.every(
            ({ reglements }) => reglementEntreprise(reglements).isFullEntPay,
          ),
        }),
      ),
      this.readsAnewWhenRefused(() => {
        const { idSousMotif, dateMotif, idEnt } = payload;
        return this.positions({ idSousMotif, dateMotif, idEnt }).pipe(
          tap(positions => ctx.setState(state => withPositions(state, positions))),
        );
      }),
    );
  }

  @Action(RachatRequest)
  rachatRequest(ctx: Context, { payload, nomMotifTag }: RachatRequest) {
    const order = this.service.postDemandeRachat(payload);
    return this.settle(ctx, order.pipe(map(answer => syntheseOfRachat(payload, answer, nomMotifTag))));
  }

  @Action(RachatProgRequest)
  rachatProgRequest(ctx: Context, { rachatProgParams }: RachatProgRequest) {
    return this.settle(
      ctx,
      this.service.postDemandeRachatProg(rachatProgParams).pipe(
        map(syntheseOfProgramme),
        this.readsAnewWhenRefused(() => this.readPositionsProg(ctx)),
      ),
    );
  }

  /** Less may be left than when the saver chose: without a new look at it, he would be refused for ever. */
  private readsAnewWhenRefused<T>(read: () => Observable<unknown>) {
    return catchError<T, Observable<never>>((failure: HttpErrorResponse) =>
      (failure.status === 422 ? read().pipe(catchError(() => of(null))) : of(null)).pipe(
        mergeMap(() => throwError(() => failure)),
      ),
    );
  }

  private settle(ctx: Context, order: Observable<RachatSynthese>) {
    return order.pipe(
      map(synthese => new RachatSuccess(synthese)),
      catchError((error: HttpErrorResponse) =>
        of(
          new AddZuvError({
            ...toZuvError(ErrorRachatEnum.VALIDATION_RACHAT_ERR, error, ZuvErrorType.FONCTIONNELLE),
            message: (error.error as { message?: string } | null)?.message,
          }),
        ),
      ),
      mergeMap(outcome => ctx.dispatch(outcome)),
    );
  }

  @Action(DemandeRachatRequest)
  demandeRachatRequest(ctx: Context, { payload, nomMotifTag }: DemandeRachatRequest) {
    return this.service
      .postDemandeRachatArt83(payload)
      .pipe(
        mergeMap(answer =>
          ctx.dispatch(new RachatSuccess(syntheseOfDemande(answer.referenceDS, nomMotifTag))),
        ),
      );
  }
}
