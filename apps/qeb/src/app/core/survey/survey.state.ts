import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { type NomQuestion, type Questionnaire, QUESTIONS_EPARGNANT } from '@zuv/models';
import { catchError, mergeMap, of, tap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { IndividuRequest } from '../individu/record.action';
import { type Answer, chosen, chosenByPart, withReponse } from './answers';
import * as actions from './survey.action';
import * as model from './survey.model';
import { FINISHED, PROFIL_RISQUE_INITIAL_STATE, type ProfilRisqueModel } from './survey.model';
import { ProfileRisqueService } from './survey.service';

type Context = StateContext<ProfilRisqueModel>;

/** The risk questionnaire while it is answered, and its last result. A failed request fails its action. */
@State<ProfilRisqueModel>({ name: 'ProfilRisqueState', defaults: PROFIL_RISQUE_INITIAL_STATE })
@Injectable()
export class ProfilRisqueState {
  private readonly service = inject(ProfileRisqueService);

  @Selector()
  static all(state: ProfilRisqueModel): ProfilRisqueModel {
    return state;
  }

  @Selector()
  static surveyResult({ surveyResult }: ProfilRisqueModel): ProfilRisqueModel['surveyResult'] {
    return surveyResult;
  }

  @Selector()
  static checkRep({ checkRep }: ProfilRisqueModel): boolean {
    return checkRep;
  }

  @Selector()
  static progression({ progression }: ProfilRisqueModel): number {
    return progression;
  }

  // Requests

  @Action(actions.GetFormulaireRequest)
  getFormulaireRequest(ctx: Context, { payload }: actions.GetFormulaireRequest) {
    return this.service
      .getFormaulaire(payload.payload1, payload.payload2)
      .pipe(mergeMap(survey => ctx.dispatch(new actions.GetFormulaireSuccess(survey))));
  }

  @Action(actions.GetFormulaireSuccess)
  getFormulaireSuccess(ctx: Context, { payload: survey }: actions.GetFormulaireSuccess): void {
    ctx.setState({ ...PROFIL_RISQUE_INITIAL_STATE, surveyResult: ctx.getState().surveyResult, survey });
  }

  @Action(actions.HasComplementaryquestionsRequest)
  hasComplementaryquestionsRequest(ctx: Context) {
    return this.service.hasComplementaryQuestions(surveyOf(ctx)).pipe(
      tap(questionC => ctx.patchState({ questionC })),
      mergeMap(questionC => ctx.dispatch(new actions.HasComplementaryquestionsSuccess(questionC))),
    );
  }

  @Action(actions.HasCoherentAnswersRequest)
  hasCoherentAnswersRequest(ctx: Context) {
    return this.service
      .hasCoherentAnswers(surveyOf(ctx))
      .pipe(mergeMap(flag => ctx.dispatch(new actions.HasCoherentAnswersSuccess(flag))));
  }

  /** Once the profile is recorded nothing fails any more: a second try would count as another questionnaire. */
  @Action(actions.FinishRequest)
  finishRequest(ctx: Context) {
    return this.service.finishSurvey(surveyOf(ctx)).pipe(
      mergeMap(result =>
        this.service.putsurvey(result).pipe(mergeMap(() => ctx.dispatch(new actions.FinishSuccess(result)))),
      ),
      mergeMap(() => ctx.dispatch(new IndividuRequest(true)).pipe(catchError(() => of(null)))),
    );
  }

  /** The tree goes, so that the browser's Back can't send it again. */
  @Action(actions.FinishSuccess)
  finishSuccess(ctx: Context, { payload: surveyResult }: actions.FinishSuccess): void {
    ctx.patchState({ surveyResult, survey: undefined, progression: FINISHED });
  }

  // Answers

  @Action(actions.SetBirthDay)
  setBirthDay(ctx: Context, { payload }: actions.SetBirthDay): void {
    write(ctx, 'birthDay', () => ({ codeReponse: [], valeur: payload }));
  }

  @Action(actions.SetKnowledge)
  setKnowledge(ctx: Context, { payload }: actions.SetKnowledge): void {
    write(ctx, 'knowledge', chosen(model.knowledgeValues, payload));
  }

  @Action(actions.SetExperience)
  setExperience(ctx: Context, { payload }: actions.SetExperience): void {
    const parts = Object.entries(model.experienceValues).map(
      ([kind, table]) => [table, payload[kind]] as const,
    );
    write(ctx, 'experience', chosenByPart(...parts));
  }

  @Action(actions.SetQuestionComp1)
  setQuestionComp1(ctx: Context, { payload }: actions.SetQuestionComp1): void {
    write(
      ctx,
      'comp1',
      chosenByPart([model.complementaryQuestionsValues, payload['complementaryquestions']]),
    );
  }

  @Action(actions.SetQuestionComp2)
  setQuestionComp2(ctx: Context, { payload }: actions.SetQuestionComp2): void {
    write(
      ctx,
      'comp2',
      chosenByPart([model.complementaryQuestions1Values, payload['complementaryquestions1']]),
    );
  }

  @Action(actions.SetQuestionComp3)
  setQuestionComp3(ctx: Context, { payload }: actions.SetQuestionComp3): void {
    write(
      ctx,
      'comp3',
      chosenByPart([model.complementaryQuestions2Values, payload['complementaryquestions2']]),
    );
  }

  @Action(actions.SetQuestionComp4)
  setQuestionComp4(ctx: Context, { payload }: actions.SetQuestionComp4): void {
    const answer = chosenByPart(
      [model.complementaryQuestions3Values, payload['complementaryquestions3']],
      [model.complementaryQuestions4Values, payload['complementaryquestions4']],
    );
    write(ctx, 'comp4', answer);
  }

  @Action(actions.SetRiskAndYield)
  setRiskAndYield(ctx: Context, { payload }: actions.SetRiskAndYield): void {
    write(ctx, 'risk', chosen(model.riskAndYieldValues.risk, payload.riskIndex));
    write(ctx, 'term', chosen(model.riskAndYieldValues.term, payload.yieldIndex));
  }

  @Action(actions.SetGains)
  setGains(ctx: Context, { payload }: actions.SetGains): void {
    write(ctx, 'loss', chosen(model.gainsValues.loss, payload.lossIndex));
    write(ctx, 'horizon', chosen(model.gainsValues.horizon, payload.horizonIndex));
  }

  @Action(actions.SetScenario)
  setScenario(ctx: Context, { payload }: actions.SetScenario): void {
    write(ctx, 'scenario', chosen(model.scenarioValues, payload));
  }

  @Action(actions.SetSituation)
  setSituation(ctx: Context, { payload }: actions.SetSituation): void {
    write(ctx, 'retirement', chosen(model.situationValues.retirement, payload.retirement));
    write(ctx, 'capacity', chosen(model.situationValues.capacity, payload.capacity));
  }

  // Where the saver stands

  @Action(actions.SetSurveyForm)
  setForm(ctx: Context, { slot, choices }: actions.SetSurveyForm): void {
    const { forms } = ctx.getState();
    ctx.patchState({ forms: { ...forms, [slot]: { ...forms[slot], ...choices } } });
  }

  @Action(actions.SetSurveyProgression)
  setProgression(ctx: Context, { payload: progression }: actions.SetSurveyProgression): void {
    ctx.patchState({ progression });
  }

  @Action(actions.SetCheckRep)
  setCheckRep(ctx: Context): void {
    ctx.patchState({ checkRep: true });
  }

  @Action(actions.LeaveSurvey)
  leave(ctx: Context): void {
    const { surveyResult, progression } = ctx.getState();
    ctx.setState({
      ...PROFIL_RISQUE_INITIAL_STATE,
      surveyResult,
      ...(progression === FINISHED && { progression }),
    });
  }

  @Action([actions.ClearSurvey, GlobalReinit])
  clear(ctx: Context): void {
    ctx.setState(PROFIL_RISQUE_INITIAL_STATE);
  }
}

function surveyOf(ctx: Context): Questionnaire {
  const { survey } = ctx.getState();
  if (!survey) throw new Error('No questionnaire is being answered');
  return survey;
}

function write(ctx: Context, question: NomQuestion, answer: Answer): void {
  ctx.patchState({ survey: withReponse(surveyOf(ctx), QUESTIONS_EPARGNANT[question].place, answer) });
}
