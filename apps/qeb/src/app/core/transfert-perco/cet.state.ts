import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { catchError, map, mergeMap, of } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { ErrorSecurityEnum } from '../error-handler/error-codes';
import { AddZuvError, toZuvError, ZuvErrorType } from '../error-handler/zuv-error';
import { OperationService } from '../operation/operation.service';
import { withAnswer } from '../store/answers';
import {
  ClearCet,
  ClearRepartitionParFondCet,
  PostBulletinsOptionsTransfert,
  PostBulletinsOptionsTransfertSuccess,
  SetCurrentStepCet,
  SetDetailSaisieSteps,
  SetRepartitionParFondCet,
  SetTransfertForm,
  SetTransfertOp,
} from './cet.action';
import type { CetModel } from './cet.model';

type Context = StateContext<CetModel>;

const ENTRIES = [
  'transfertForm',
  'repartitionDispositifTransfertForm',
  'steps',
  'currentStep',
  'repartitionParFond',
  'switchForm',
] as const;

/** The days of leave that the saver moves into his plans. */
@State<CetModel>({ name: 'CetState', defaults: {} })
@Injectable()
export class CetState {
  private readonly service = inject(OperationService);

  @Selector()
  static getOpeCet({ operation }: CetModel) {
    return operation;
  }

  @Selector()
  static getDispositifs({ dispositifs }: CetModel) {
    return dispositifs;
  }

  @Selector()
  static getTransfertForm({ transfertForm }: CetModel) {
    return transfertForm;
  }

  @Selector()
  static getRepartitionDispositif({ repartitionDispositifTransfertForm }: CetModel) {
    return repartitionDispositifTransfertForm;
  }

  @Selector()
  static getSteps({ steps }: CetModel) {
    return steps;
  }

  @Selector()
  static getCurrentStep({ currentStep }: CetModel) {
    return currentStep;
  }

  @Selector()
  static getRepartitionTransForm({ repartitionParFond }: CetModel) {
    return repartitionParFond;
  }

  @Selector()
  static getSwitchForm({ switchForm }: CetModel) {
    return switchForm;
  }

  @Action(SetTransfertOp)
  setTransfertOp(ctx: Context, { operation, dispositifs }: SetTransfertOp): void {
    const isSame = ctx.getState().operation?.idOpeInd === operation.idOpeInd;
    ctx.setState({ ...(isSame && ctx.getState()), operation, dispositifs });
  }

  @Action(SetTransfertForm)
  setTransfertForm(ctx: Context, { transfertForm }: SetTransfertForm): void {
    ctx.setState(withAnswer(ctx.getState(), ENTRIES, { transfertForm }));
  }

  @Action(SetDetailSaisieSteps)
  setDetailSaisieSteps(ctx: Context, { steps, jours }: SetDetailSaisieSteps): void {
    ctx.patchState({ repartitionDispositifTransfertForm: jours, steps, currentStep: undefined });
  }

  @Action(SetCurrentStepCet)
  setCurrentStep(ctx: Context, { code }: SetCurrentStepCet): void {
    ctx.patchState({ currentStep: code });
  }

  @Action(SetRepartitionParFondCet)
  setRepartitionParFond(ctx: Context, { code, fonds, switchValue }: SetRepartitionParFondCet): void {
    const { repartitionParFond, switchForm } = ctx.getState();
    ctx.patchState({
      repartitionParFond: { ...repartitionParFond, [code]: fonds },
      switchForm: { ...switchForm, [code]: switchValue },
    });
  }

  @Action(ClearRepartitionParFondCet)
  clearRepartitionParFond(ctx: Context): void {
    ctx.patchState({ repartitionParFond: undefined });
  }

  /** The code's dialog hears a refusal under the name that every option form gives it. */
  @Action(PostBulletinsOptionsTransfert)
  postBulletinsOptionsTransfert(
    ctx: Context,
    { payload: { idBo, ...answer } }: PostBulletinsOptionsTransfert,
  ) {
    return this.service.postBulletinOptions(idBo, answer).pipe(
      map(() => new PostBulletinsOptionsTransfertSuccess()),
      catchError((failure: unknown) =>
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

  @Action([ClearCet, GlobalReinit])
  clear(ctx: Context): void {
    ctx.setState({});
  }
}
