import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { AmedService } from '@zuv/services';
import { catchError, map, mergeMap, of, tap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { ErrorIndividuEnum } from '../error-handler/error-codes';
import { AddZuvError, toZuvError, ZuvErrorType } from '../error-handler/zuv-error';
import { IndividuService } from '../individu/individu.service';
import { withAnswer } from '../store/answers';
import {
  ClearAmed,
  ClearRepartitionParFondAmed,
  GetAmedRequest,
  SetCurrentStepSaisieAmed,
  SetRegleAmed,
  SetRepartitionDispositifAmed,
  SetRepartitionParFondAmed,
  SetSouhaitAmed,
  SetStepsSaisieAmed,
  ValidateOperationAmedError,
  ValidateOperationAmedRequest,
  ValidateOperationAmedSuccess,
} from './amed.action';
import { AMED_INITIAL_STATE, type AmedModel, stepKey } from './amed.model';

type Context = StateContext<AmedModel>;

const ENTRIES = [
  'souhaitForm',
  'repartitionDispositifAmedForm',
  'steps',
  'currentStep',
  'repartitionParFond',
  'switchForm',
] as const;

/** What the saver wants done with savings that become available. */
@State<AmedModel>({ name: 'AmedState', defaults: AMED_INITIAL_STATE })
@Injectable()
export class AmedState {
  private readonly individu = inject(IndividuService);
  private readonly service = inject(AmedService);

  @Selector()
  static getOpeAmed({ amedOperation }: AmedModel) {
    return amedOperation;
  }

  @Selector()
  static regleAmed({ regleAmed }: AmedModel) {
    return regleAmed;
  }

  @Selector()
  static getSouhaitForm({ souhaitForm }: AmedModel) {
    return souhaitForm.model;
  }

  @Selector()
  static getRepartitionDispositifAmedForm({ repartitionDispositifAmedForm }: AmedModel) {
    return repartitionDispositifAmedForm.model;
  }

  @Selector()
  static getSteps({ steps }: AmedModel) {
    return steps;
  }

  @Selector()
  static getCurrentStep({ currentStep }: AmedModel) {
    return currentStep;
  }

  @Selector()
  static repartitionParFond({ repartitionParFond }: AmedModel) {
    return repartitionParFond;
  }

  @Selector()
  static switchForm({ switchForm }: AmedModel) {
    return switchForm;
  }

  @Selector()
  static getSyntheseOperation({ syntheseOperation }: AmedModel) {
    return syntheseOperation;
  }

  /** The entries stay only for the form that they were made on. */
  @Action(GetAmedRequest, { cancelUncompleted: true })
  getAmedRequest(ctx: Context, { idOpeInd }: GetAmedRequest) {
    return this.individu.getBulletinOptions('AMED').pipe(
      map(({ operationsIndividuelles }) => operationsIndividuelles.find(one => one.idOpeInd === idOpeInd)),
      tap(amedOperation => {
        const isSame = amedOperation && ctx.getState().amedOperation?.idOpeInd === idOpeInd;
        ctx.setState({ ...(isSame ? ctx.getState() : AMED_INITIAL_STATE), amedOperation });
      }),
    );
  }

  @Action(SetRegleAmed)
  setRegleAmed(ctx: Context, { regle }: SetRegleAmed): void {
    ctx.patchState({ regleAmed: regle });
  }

  @Action(SetSouhaitAmed)
  setSouhait(ctx: Context, { model }: SetSouhaitAmed): void {
    ctx.setState({
      ...AMED_INITIAL_STATE,
      ...withAnswer(ctx.getState(), ENTRIES, { souhaitForm: { model } }),
    });
  }

  @Action(SetRepartitionDispositifAmed)
  setRepartitionDispositif(ctx: Context, { model }: SetRepartitionDispositifAmed): void {
    ctx.setState(withAnswer(ctx.getState(), ENTRIES, { repartitionDispositifAmedForm: { model } }));
  }

  @Action(SetStepsSaisieAmed)
  setSteps(ctx: Context, { codeCartes }: SetStepsSaisieAmed): void {
    ctx.patchState({ steps: codeCartes, currentStep: undefined });
  }

  @Action(SetCurrentStepSaisieAmed)
  setCurrentStep(ctx: Context, { step }: SetCurrentStepSaisieAmed): void {
    ctx.patchState({ currentStep: step });
  }

  @Action(SetRepartitionParFondAmed)
  setRepartitionParFond(ctx: Context, { step, fonds, switchValue }: SetRepartitionParFondAmed): void {
    const { repartitionParFond, switchForm } = ctx.getState();
    ctx.patchState({
      repartitionParFond: { ...repartitionParFond, [stepKey(step)]: fonds },
      switchForm: { ...switchForm, [stepKey(step)]: { switchValue } },
    });
  }

  @Action(ClearRepartitionParFondAmed)
  clearRepartitionParFond(ctx: Context): void {
    ctx.patchState({ repartitionParFond: undefined });
  }

  @Action(ValidateOperationAmedRequest)
  validateOperationAmed(ctx: Context, { payload }: ValidateOperationAmedRequest) {
    return this.service.validateAmed(ctx.getState().amedOperation?.idOpeInd ?? '', payload).pipe(
      map(data => new ValidateOperationAmedSuccess(data)),
      catchError((failure: unknown) =>
        of([
          new ValidateOperationAmedError(),
          new AddZuvError({
            ...toZuvError(ErrorIndividuEnum.OPERATION_AMED_ERROR, failure, ZuvErrorType.FONCTIONNELLE),
            error: failure,
          }),
        ]),
      ),
      mergeMap(outcome => ctx.dispatch(outcome)),
    );
  }

  /** The entries may be those of the next form by now. */
  @Action(ValidateOperationAmedSuccess)
  validateOpSuccess(ctx: Context, { payload }: ValidateOperationAmedSuccess): void {
    ctx.patchState({ syntheseOperation: payload });
  }

  @Action(ClearAmed)
  clear(ctx: Context): void {
    ctx.setState({ ...AMED_INITIAL_STATE, syntheseOperation: ctx.getState().syntheseOperation });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState(AMED_INITIAL_STATE);
  }
}
