/*
 * Keeps a payment while the saver goes through its steps, and the list of his schedules. Actions
 * carry answers and server results in; selectors give them out, some derived from others. Entries
 * live together in `saisie`, where the order of the steps decides what a changed answer drops,
 * while the contract data and its signature flag sit beside it and are cleared on their own.
 * Handlers that call a service return its observable, so a dispatch ends only when the request
 * has.
 */
import { inject, Injectable } from '@angular/core';
import { Action, createSelector, Selector, State, type StateContext } from '@ngxs/store';
import type { InitVersement, PositionDispositif, VersementProgramme } from '@zuv/models';
import { catchError, mergeMap, of, tap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { OperationService } from '../operation/operation.service';
import { withAnswer } from '../store/answers';
import { positionsOuvertes } from './dispositifs-ouverts';
import { PerServices } from './per.service';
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

/**
 * One shared array, so that the selector gives the same reference while nothing is chosen. A new
 * `[]` at each run would look like a change to whatever depends on it.
 */
const NONE: DispositifChoisi[] = [];

type Context = StateContext<VersementRachatModel>;

/** The voluntary payment in progress, and the saver's schedules. */
@State<VersementRachatModel>({ name: 'VersementRachatState', defaults: INITIAL_STATE })
@Injectable()
export class VersementRachatState {
  private readonly service = inject(VersementService);
  private readonly per = inject(PerServices);
  private readonly operations = inject(OperationService);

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
    // Keyed by `codeDispositifMetier`: a later plan with the same code replaces an earlier one. A
    // `switchPacte` that is absent counts as non-deductible, like one that is false.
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

  /**
   * Each call builds a new selector with its own memory, so keep the result instead of calling
   * again for each read. It gives undefined both when the list isn't loaded and when no schedule
   * has this id.
   */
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
    // The place in `ORDER` matters: only `jourPrelev` comes after `modeReglementVersement`, so
    // another payment mode drops just that day, while a new `frequenceVersement` also drops the
    // plans chosen.
    ctx.patchState({ saisie: withAnswer(ctx.getState().saisie, ORDER, payload) });
  }

  @Action(actions.VersementRachatDispositifChoisi)
  dispositifChoisi(ctx: Context, { payload }: actions.VersementRachatDispositifChoisi): void {
    const { saisie } = ctx.getState();
    // Bypasses `withAnswer`, so adding a split leaves the payment mode and the day in place. A
    // code that isn't among the chosen plans changes nothing, and a missing list stays missing.
    const dispositifsChoisis = saisie.dispositifsChoisis?.map(plan =>
      plan.codeDispositifMetier === payload.codeDispositifMetier ? payload : plan,
    );
    ctx.patchState({ saisie: { ...saisie, dispositifsChoisis } });
  }

  @Action(actions.VersementRachatUploadValidated)
  uploadValidated(ctx: Context, { payload }: actions.VersementRachatUploadValidated): void {
    const { saisie } = ctx.getState();
    // Batches add up by sub-motive: a second one for the same `codeSousMotif` replaces the first,
    // and the others stay.
    const lotsUpload = { ...saisie.lotsUpload, [payload.codeSousMotif]: payload.lotUpload };
    ctx.patchState({ saisie: { ...saisie, lotsUpload } });
  }

  @Action(actions.VersementRachatReset)
  reset(ctx: Context, { payload }: actions.VersementRachatReset): void {
    // The keys set to undefined are needed, since a patch leaves alone what it doesn't name. The
    // open sub-plans and the schedules survive a reset.
    ctx.patchState({ saisie: payload, initVersement: undefined, flagSignature: undefined });
  }

  // Contracts that an insurer keeps

  @Action(actions.InitVersementSuccess)
  initVersementSuccess(ctx: Context, { payload }: actions.InitVersementSuccess): void {
    // A signature given for the mandate held before doesn't count for the one just loaded.
    ctx.patchState({ initVersement: payload, flagSignature: undefined });
  }

  @Action(actions.VersementRachatMandatBdb)
  mandatBdb(ctx: Context, { payload }: actions.VersementRachatMandatBdb) {
    return this.per.postMandat(payload).pipe(
      tap(() => {
        // Read after the answer, not before the request, so that a change made in the meantime
        // isn't overwritten. If the post fails, this never runs and the mandate held stays as it
        // was.
        const { initVersement } = ctx.getState();
        const mandat = {
          ...initVersement?.mandat,
          iban: payload.iban,
          bic: payload.bic,
          codeStatutMandat: '',
        };
        // The other fields of the contract and of its mandate are kept. Without an
        // `initVersement`, one is made that holds the mandate alone.
        ctx.patchState({ initVersement: { ...initVersement, mandat }, flagSignature: true });
      }),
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
    // Takes the schedule out of the held list first: with A and B held, deleting A leaves B at
    // once, whatever the reload does. The `catchError` sits inside the inner pipe so that it
    // swallows a failed reload only; a failed deletion still reaches the caller, and no success is
    // dispatched. Its `of(null)` emits a value, without which the last step wouldn't run.
    return this.service.deleteVVP(payload).pipe(
      tap(() =>
        ctx.patchState({ vvp: ctx.getState().vvp?.filter(({ idOperation }) => idOperation !== payload) }),
      ),
      mergeMap(() => ctx.dispatch(new actions.GetVVPRequest()).pipe(catchError(() => of(null)))),
      mergeMap(() => ctx.dispatch(new actions.DeleteVVPSuccess())),
    );
  }

  @Action(actions.GetVvValideRequest)
  getVvValide(ctx: Context) {
    // Nothing is stored here: the operations go out with `GetVvValideSuccess`, for whoever listens
    // to it.
    return this.operations
      .getOperations({ typeOI: 'SOUS', offset: 0, statut: 'VALIDE' })
      .pipe(mergeMap(all => ctx.dispatch(new actions.GetVvValideSuccess(all))));
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    // Replaces the whole slice, where a patch would leave `vvp`, `initVersement` and
    // `flagSignature` behind.
    ctx.setState(INITIAL_STATE);
  }
}
