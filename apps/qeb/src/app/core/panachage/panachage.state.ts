import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import type { Affiliation, PanachagePerimetreEnum, RepartitionCible } from '@zuv/models';
import { catchError, map, mergeMap, type Observable, of } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { ErrorIndividuEnum, ErrorSecurityEnum } from '../error-handler/error-codes';
import { AddZuvError, toZuvError, ZuvErrorType } from '../error-handler/zuv-error';
import { OperationRecorded } from '../operation/operation-recorded.action';
import { withAnswer } from '../store/answers';
import { announce } from '../store/own-answer';
import * as actions from './panachage.action';
import { IndividuPanachageService } from './panachage.service';

export interface PanachageModel {
  /** Absent until loaded. */
  affiliations?: Affiliation[];
  choixPerimetre?: PanachagePerimetreEnum;
  repartitionCible?: RepartitionCible;
}

type Context = StateContext<PanachageModel>;

/** The saver's retirement contracts that mix a managed and a free part, and what he is entering for one of them. */
@State<PanachageModel>({ name: 'PanachageState', defaults: {} })
@Injectable()
export class PanachageState {
  private readonly service = inject(IndividuPanachageService);

  @Selector()
  static affiliations({ affiliations }: PanachageModel): Affiliation[] | undefined {
    return affiliations;
  }

  @Selector()
  static choixPerimetre({ choixPerimetre }: PanachageModel): PanachagePerimetreEnum | undefined {
    return choixPerimetre;
  }

  @Selector()
  static repartitionCible({ repartitionCible }: PanachageModel): RepartitionCible | undefined {
    return repartitionCible;
  }

  @Action(actions.PanachageGetAffiliations)
  getAffiliations(ctx: Context) {
    return this.service
      .getAffiliations()
      .pipe(
        mergeMap(affiliations => ctx.dispatch(new actions.PanachageGetAffiliationsSuccess(affiliations))),
      );
  }

  @Action(actions.PanachageGetAffiliationsSuccess)
  getAffiliationsSuccess(ctx: Context, { affiliations }: actions.PanachageGetAffiliationsSuccess): void {
    ctx.patchState({ affiliations });
  }

  @Action(actions.PanachageGetOptions)
  getOptions(ctx: Context, action: actions.PanachageGetOptions) {
    return announce(ctx, action, actions.PanachageGetOptionsSuccess, this.service.getOptions(action.payload));
  }

  @Action(actions.PanachageSavePerimetre)
  savePerimetre(ctx: Context, { choixPerimetre }: actions.PanachageSavePerimetre): void {
    ctx.setState(withAnswer(ctx.getState(), ['choixPerimetre', 'repartitionCible'], { choixPerimetre }));
  }

  @Action(actions.PanachageSaveRepartitionCible)
  saveRepartitionCible(ctx: Context, { payload }: actions.PanachageSaveRepartitionCible): void {
    ctx.patchState({ repartitionCible: payload });
  }

  @Action(actions.PanachagePostRepartition)
  postRepartition(ctx: Context, action: actions.PanachagePostRepartition) {
    const success$ = this.service
      .postRepartition(action.options, action.body)
      .pipe(map(result => new actions.PanachagePostRepartitionSuccess(result ?? {}, action)));
    return send(ctx, success$, ErrorIndividuEnum.ARBITRAGE_VALIDATION_ERROR);
  }

  @Action(actions.PanachagePostVersement)
  postVersement(ctx: Context, action: actions.PanachagePostVersement) {
    const success$ = this.service
      .postVersement(action.options, action.body)
      .pipe(map(result => new actions.PanachagePostVersementSuccess(result, action)));
    return send(ctx, success$, ErrorSecurityEnum.SECURITY_CHECK_PASSWORD);
  }

  @Action(actions.PanachageAddMandat)
  addMandat(ctx: Context, action: actions.PanachageAddMandat) {
    const success$ = this.service
      .postMandat(action.idAffiliation, action.mandat)
      .pipe(map(result => new actions.PanachageAddMandatSuccess(result, action)));
    return send(ctx, success$, ErrorIndividuEnum.MAJ_IBAN_ERROR);
  }

  @Action(OperationRecorded)
  operationRecorded(ctx: Context): void {
    ctx.patchState({ affiliations: undefined });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState({});
  }
}

/** A write behind the second factor: its dialog listens for the error record. */
function send(ctx: Context, success$: Observable<object>, errorName: string): Observable<void> {
  return success$.pipe(
    catchError((error: unknown) =>
      of(new AddZuvError({ ...toZuvError(errorName, error, ZuvErrorType.FONCTIONNELLE), error })),
    ),
    mergeMap(outcome => ctx.dispatch(outcome)),
  );
}
