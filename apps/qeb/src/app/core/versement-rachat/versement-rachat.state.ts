import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Action, createSelector, Selector, State, type StateContext } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import type { InitVersement, PositionDispositif, VersementEnregistre, VersementProgramme } from '@zuv/models';
import { catchError, map, mergeMap, type Observable, of, tap } from 'rxjs';
import { AppShowSnackBar, GlobalReinit } from '../app/app.action';
import { ErrorSecurityEnum } from '../error-handler/error-codes';
import { AddZuvError, toZuvError, ZuvErrorType } from '../error-handler/zuv-error';
import { OperationArt83Success, OperationSuccess } from '../operation/operation.action';
import { OperationService } from '../operation/operation.service';
import { withAnswer } from '../store/answers';
import { announce } from '../store/own-answer';
import { positionsOuvertes } from './dispositifs-ouverts';
import { PerServices } from './per.service';
import { ceilingRefusal } from './plafonds';
import * as actions from './versement-rachat.action';
import type {
  DispositifChoisi,
  FrequenceVersement,
  MontantDispositif,
  SaisieVersement,
} from './versement.model';
import { VersementService } from './versement.service';

export interface VersementRachatModel {
  /** The sub-plans open to a payment. */
  dispositifsVersementRachat: PositionDispositif[];
  saisie: SaisieVersement;
  /** Of the contract that was asked for last. */
  initVersement?: InitVersement;
  /** Its mandate holds a new account, which the saver has signed for. */
  flagSignature?: boolean;
  /** Absent until loaded. */
  vvp?: VersementProgramme[];
}

const INITIAL_STATE: VersementRachatModel = { dispositifsVersementRachat: [], saisie: {} };

/** The entries as the steps ask for them. A batch of proofs outlives a change of amount: it counts for its sub-motive. */
const ORDER = [
  'choixOperation',
  'idEntrepriseChoisie',
  'frequenceVersement',
  'periodicite',
  'lotsUpload',
  'dispositifsChoisis',
  'modeReglementVersement',
  'jourPrelev',
] as const;

const NONE: DispositifChoisi[] = [];

type Context = StateContext<VersementRachatModel>;

/** The voluntary payment in progress, and the saver's schedules. */
@State<VersementRachatModel>({ name: 'VersementRachatState', defaults: INITIAL_STATE })
@Injectable()
export class VersementRachatState {
  private readonly service = inject(VersementService);
  private readonly per = inject(PerServices);
  private readonly operations = inject(OperationService);
  private readonly glossim = inject(GLOSSIM_PROVIDER);

  @Selector()
  static dispositifsVersementRachat({
    dispositifsVersementRachat,
  }: VersementRachatModel): PositionDispositif[] {
    return dispositifsVersementRachat;
  }

  @Selector()
  static saisie({ saisie }: VersementRachatModel): SaisieVersement {
    return saisie;
  }

  @Selector()
  static frequenceVersement({ saisie }: VersementRachatModel): FrequenceVersement | undefined {
    return saisie.frequenceVersement;
  }

  @Selector()
  static dispositifsChoisis({ saisie }: VersementRachatModel): DispositifChoisi[] {
    return saisie.dispositifsChoisis ?? NONE;
  }

  /** By plan code. */
  @Selector([VersementRachatState.dispositifsChoisis])
  static choixDispositifForm(plans: DispositifChoisi[]): Record<string, MontantDispositif> {
    return Object.fromEntries(
      plans.map(plan => [
        plan.codeDispositifMetier,
        {
          montant: plan.montantSaisi,
          switchZuv: plan.switchPacte ? 'deductible' : 'non-deductible',
          montantFraisVersement: plan.montantFrais,
          tauxFraisVersement: plan.pourcentageFrais,
          montantNetVersement: plan.montantsNetsFrais,
        },
      ]),
    );
  }

  @Selector()
  static initVersement({ initVersement }: VersementRachatModel): InitVersement | undefined {
    return initVersement;
  }

  @Selector()
  static flagSignature({ flagSignature }: VersementRachatModel): boolean {
    return !!flagSignature;
  }

  @Selector()
  static vvp({ vvp }: VersementRachatModel): VersementProgramme[] | undefined {
    return vvp;
  }

  static uniqueVvp(idOperation: string) {
    return createSelector([VersementRachatState.vvp], (vvp?: VersementProgramme[]) =>
      vvp?.find(one => one.idOperation === idOperation),
    );
  }

  // What the saver enters

  @Action(actions.VersementRachatDispositifsSuccess)
  dispositifsSuccess(ctx: Context, { payload }: actions.VersementRachatDispositifsSuccess): void {
    ctx.patchState({ dispositifsVersementRachat: positionsOuvertes(payload) });
  }

  @Action(actions.VersementRachatSaisie)
  saisie(ctx: Context, { payload }: actions.VersementRachatSaisie): void {
    ctx.patchState({ saisie: withAnswer(ctx.getState().saisie, ORDER, payload) });
  }

  @Action(actions.VersementRachatDispositifChoisi)
  dispositifChoisi(ctx: Context, { payload }: actions.VersementRachatDispositifChoisi): void {
    const { saisie } = ctx.getState();
    const dispositifsChoisis = saisie.dispositifsChoisis?.map(plan =>
      plan.codeDispositifMetier === payload.codeDispositifMetier ? payload : plan,
    );
    ctx.patchState({ saisie: { ...saisie, dispositifsChoisis } });
  }

  @Action(actions.VersementRachatUploadValidated)
  uploadValidated(ctx: Context, { payload }: actions.VersementRachatUploadValidated): void {
    const { saisie } = ctx.getState();
    const lotsUpload = { ...saisie.lotsUpload, [payload.codeSousMotif]: payload.lotUpload };
    ctx.patchState({ saisie: { ...saisie, lotsUpload } });
  }

  @Action(actions.VersementRachatReset)
  reset(ctx: Context, { payload }: actions.VersementRachatReset): void {
    ctx.patchState({ saisie: payload, initVersement: undefined, flagSignature: undefined });
  }

  // Fees and checks

  @Action(actions.GetSimulationTarificationRequest)
  getSimulationTarification(ctx: Context, action: actions.GetSimulationTarificationRequest) {
    const call = this.service.postSimulationTarification(action.payload);
    return announce(ctx, action, actions.GetSimulationTarificationSuccess, call);
  }

  @Action(actions.VersementRachatMontantfrais)
  getMontantFrais(ctx: Context, action: actions.VersementRachatMontantfrais) {
    const { idContrat, numAffilie, typeVersement, montantBrut } = action.payload;
    const call = this.per.getTauxfrais(idContrat, numAffilie, typeVersement, montantBrut);
    return announce(ctx, action, actions.VersementRachatMontantfraisSuccess, call);
  }

  @Action(actions.CheckLCBFTRequest)
  checkLCBFT(ctx: Context, action: actions.CheckLCBFTRequest) {
    return announce(ctx, action, actions.CheckLCBFTSuccess, this.service.checkLCBFT(action.payload));
  }

  // Contracts that an insurer keeps

  @Action(actions.InitVersementRequest)
  initVersement(ctx: Context, action: actions.InitVersementRequest) {
    const { idContrat, numAffilie, codeLangue, deductible } = action.payload;
    const call = this.per.getInitVersement(idContrat, numAffilie, codeLangue, deductible);
    return announce(ctx, action, actions.InitVersementSuccess, call);
  }

  @Action(actions.InitVersementSuccess)
  initVersementSuccess(ctx: Context, { payload }: actions.InitVersementSuccess): void {
    ctx.patchState({ initVersement: payload, flagSignature: undefined });
  }

  @Action(actions.VersementRachatMandatBdb)
  mandatBdb(ctx: Context, { payload }: actions.VersementRachatMandatBdb) {
    return this.per.postMandat(payload).pipe(
      tap(() => {
        const { initVersement } = ctx.getState();
        const mandat = {
          ...initVersement?.mandat,
          iban: payload.iban,
          bic: payload.bic,
          codeStatutMandat: '',
        };
        ctx.patchState({ initVersement: { ...initVersement, mandat }, flagSignature: true });
      }),
    );
  }

  @Action(actions.VersementRachatUploadRibRequest)
  uploadRib(ctx: Context, action: actions.VersementRachatUploadRibRequest) {
    const { piecesJointes, idContrat, numAffilie, referenceOperation } = action.payload;
    const call = this.per.postUploadRib(piecesJointes, idContrat, numAffilie, referenceOperation);
    return announce(ctx, action, actions.VersementRachatUploadRibSuccess, call);
  }

  // The four posts

  @Action(actions.PostVersementExceptionnelRequest)
  postExceptionnel(ctx: Context, action: actions.PostVersementExceptionnelRequest) {
    return this.post(ctx, this.service.createVVE(action.payload), { tellsCeiling: true }, recorded => [
      new actions.PostVersementExceptionnelSucces(recorded, action),
      new OperationSuccess(recorded),
    ]);
  }

  @Action(actions.PostVersementProgrammeRequest)
  postProgramme(ctx: Context, action: actions.PostVersementProgrammeRequest) {
    return this.post(ctx, this.service.createVVP(action.payload), { tellsCeiling: true }, recorded => [
      new actions.PostVersementProgrammeSucces(recorded, action),
      new OperationSuccess(recorded),
    ]);
  }

  @Action(actions.PostVersementPeruPercolaRequest)
  postPeruPercola(ctx: Context, action: actions.PostVersementPeruPercolaRequest) {
    return this.post(ctx, this.service.createVPeruPercola(action.payload), {}, recorded => [
      new actions.PostVersementPeruPercolaSucces(recorded, action),
      new OperationSuccess(recorded),
    ]);
  }

  @Action(actions.VersementRachatPostVersementRequest)
  postVersementPer(ctx: Context, { payload }: actions.VersementRachatPostVersementRequest) {
    const { validationVersement, ...parameters } = payload;
    const call = this.per.postVersementPerFiabilisation(validationVersement, parameters);
    return this.post(ctx, call.pipe(map(({ message }) => message)), {}, recorded => [
      new OperationArt83Success(recorded),
    ]);
  }

  private post(
    ctx: Context,
    call: Observable<VersementEnregistre>,
    { tellsCeiling = false },
    accepted: (recorded: VersementEnregistre) => object[],
  ) {
    return call.pipe(
      map(accepted),
      catchError((failure: HttpErrorResponse) => {
        const record = toZuvError(
          ErrorSecurityEnum.SECURITY_CHECK_PASSWORD,
          failure,
          ZuvErrorType.FONCTIONNELLE,
        );
        const refusal = new AddZuvError({ ...record, error: failure });
        const ceiling = tellsCeiling && ceilingRefusal(failure);
        if (!ceiling) return of([refusal]);
        const message = this.glossim.translateKey(ceiling.key, ceiling.interpolation);
        return of([new AppShowSnackBar({ message, opts: { duration: 5000 } }), refusal]);
      }),
      mergeMap(outcome => ctx.dispatch(outcome)),
    );
  }

  // Payments that exist

  @Action(actions.GetVVPRequest)
  getVVP(ctx: Context) {
    return this.service.getVVP().pipe(tap(vvp => ctx.patchState({ vvp })));
  }

  /** The schedule is deleted even if the list then fails to load. */
  @Action(actions.DeleteVVPRequest)
  deleteVVP(ctx: Context, { payload }: actions.DeleteVVPRequest) {
    return this.service.deleteVVP(payload).pipe(
      tap(() =>
        ctx.patchState({ vvp: ctx.getState().vvp?.filter(({ idOperation }) => idOperation !== payload) }),
      ),
      mergeMap(() => ctx.dispatch(new actions.GetVVPRequest()).pipe(catchError(() => of(null)))),
      mergeMap(() => ctx.dispatch(new actions.DeleteVVPSuccess())),
    );
  }

  @Action(actions.GetVvValideRequest)
  getVvValide(ctx: Context, action: actions.GetVvValideRequest) {
    const call = this.operations.getOperations({ typeOI: 'SOUS', offset: 0, statut: 'VALIDE' });
    return announce(ctx, action, actions.GetVvValideSuccess, call);
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState(INITIAL_STATE);
  }
}
