/*
 * Gives the questionnaire's screens one entry to the store, so that they need not know its
 * actions. Reads come from selectors of `ProfilRisqueState`; requests with an answer go through
 * `Requests`, and plain changes are dispatched directly. Requests and changes leave when the
 * method is called, not when its stream is subscribed to, so calling twice sends twice.
 * `initSurvey` has to succeed before answers are set, because an answer is written into the loaded
 * tree.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import { type Individu, IndividuConsentementEnum, type NomQuestion, QUESTIONS_EPARGNANT } from '@zuv/models';
import { map, type Observable } from 'rxjs';
import {
  IndividuUpdateConsentementRequest,
  IndividuUpdateConsentementSuccess,
} from '../individu/consentements.action';
import { IndividuRequest } from '../individu/record.action';
import { IndividuState } from '../individu/individu.state';
import { Requests } from '../store/requests';
import { isAnswered } from './answers';
import * as actions from './survey.action';
import { type Choices, type FormSlot, type ProfilRisqueModel, QUESTIONNAIRE_CODE } from './survey.model';
import { ProfilRisqueState } from './survey.state';

/** Its streams fail with their request; those of the setters, when the tree lacks the question. */
@Injectable({ providedIn: 'root' })
export class ProfilRisqueProviderImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);

  /**
   * The whole slice as a signal, which lets `isAnswered` read it without a subscription.
   */
  readonly state = this.store.selectSignal(ProfilRisqueState.all);

  /** Read anew: a questionnaire changes it, and the reload after one may have failed. */
  getIndividu(): Observable<Individu> {
    // The stream stays open after the load and gives later changes of the record too; a caller who
    // wants one value must take one.
    return this.requests.follow(new IndividuRequest(true), IndividuState.individu);
  }

  getSurveyResult(): Observable<ProfilRisqueModel['surveyResult']> {
    // Gives the present result first, then its changes, and doesn't end with the first value.
    // Before a questionnaire is recorded the fields are absent, so test for them.
    return this.store.select(ProfilRisqueState.surveyResult);
  }

  /** Ends without an answer when it is refused. */
  setIndividuconsentement(statut: boolean): Observable<unknown> {
    const consent = {
      codeProduit: IndividuConsentementEnum.CONSENTEMENT_QUESTIONNAIRE_RISQUE,
      nomProduit: IndividuConsentementEnum.CONSENTEMENT_QUESTIONNAIRE_RISQUE,
      gamme: 'Individu',
      famille: 'PROFIL_RISQUE',
      statut,
    };
    return this.requests.ask(
      new IndividuUpdateConsentementRequest(consent),
      IndividuUpdateConsentementSuccess,
    );
  }

  /** Loads a blank questionnaire, in place of all earlier answers. */
  initSurvey(): Observable<unknown> {
    // Read once, at the call: a later change of language doesn't load the questionnaire again.
    const payload2 = this.store.selectSnapshot(GlossimState.languageCode);
    const request = new actions.GetFormulaireRequest({ payload1: QUESTIONNAIRE_CODE, payload2 });
    return this.requests.ask(request, actions.GetFormulaireSuccess);
  }

  isAnswered(question: NomQuestion): boolean {
    // False while no questionnaire is loaded. Only the answer's slot is looked at: for a place [0,
    // 1, 2, 3] that is `reponses[3]` of block 0, sub-block 1, and the question index 2 plays no
    // part.
    return isAnswered(this.state().survey, QUESTIONS_EPARGNANT[question].place);
  }

  setProgression(percent: number): void {
    // Nothing is returned, so the caller can't learn of a failure here, unlike with the setters
    // that return the dispatch.
    this.store.dispatch(new actions.SetSurveyProgression(percent));
  }

  setForm(slot: FormSlot, choices: Choices): void {
    this.store.dispatch(new actions.SetSurveyForm(slot, choices));
  }

  setBirthDay(dateNaissance: string): Observable<void> {
    // The answer is sent even if nobody subscribes; subscribing serves to wait for its end or hear
    // its failure.
    return this.store.dispatch(new actions.SetBirthDay(dateNaissance));
  }

  setKnowledge(knowledge: string): Observable<void> {
    return this.store.dispatch(new actions.SetKnowledge(knowledge));
  }

  setExperience(answers: Choices): Observable<void> {
    // These are option keys, not codes. In the tables of the model 'parfois2' is the second choice
    // of the third part, whose code ends in "-2".
    return this.store.dispatch(new actions.SetExperience(answers));
  }

  setQuestion1(answers: Choices): Observable<void> {
    return this.store.dispatch(new actions.SetQuestionComp1(answers));
  }

  setQuestion2(answers: Choices): Observable<void> {
    return this.store.dispatch(new actions.SetQuestionComp2(answers));
  }

  setQuestion3(answers: Choices): Observable<void> {
    return this.store.dispatch(new actions.SetQuestionComp3(answers));
  }

  setQuestion4(answers: Choices): Observable<void> {
    return this.store.dispatch(new actions.SetQuestionComp4(answers));
  }

  setRiskAndYield(riskIndex: string, yieldIndex: string): Observable<void> {
    // Both arguments are strings, so swapping them compiles; the names in the payload are what
    // tells them apart.
    return this.store.dispatch(new actions.SetRiskAndYield({ riskIndex, yieldIndex }));
  }

  setGains(lossIndex: string, horizonIndex: string): Observable<void> {
    return this.store.dispatch(new actions.SetGains({ lossIndex, horizonIndex }));
  }

  setScenario(scenario: string): Observable<void> {
    return this.store.dispatch(new actions.SetScenario(scenario));
  }

  setSituation(retirement: string, capacity: string): Observable<void> {
    return this.store.dispatch(new actions.SetSituation({ retirement, capacity }));
  }

  hasComplementaryQuestions(): Observable<boolean> {
    return this.requests
      .ask(new actions.HasComplementaryquestionsRequest(), actions.HasComplementaryquestionsSuccess)
      .pipe(map(({ payload }) => payload));
  }

  /** Despite its name, true asks the saver to look at his answers again. */
  hasCoherentAnswers(): Observable<boolean> {
    return this.requests
      .ask(new actions.HasCoherentAnswersRequest(), actions.HasCoherentAnswersSuccess)
      .pipe(map(({ payload }) => payload));
  }

  /** He has been asked that already. */
  checkIncoResp(): Observable<boolean> {
    // Gives the present flag and ends, so a `setCheckRep` that comes later isn't heard by this
    // stream.
    return this.store.selectOnce(ProfilRisqueState.checkRep);
  }

  setCheckRep(): void {
    this.store.dispatch(new actions.SetCheckRep());
  }

  /** Answers once the profile is recorded, even when the saver's record couldn't be read again. */
  finishSurvey(): Observable<unknown> {
    // Gives the success action itself, with the result in its `payload`; the result can also be
    // read from `getSurveyResult`.
    return this.requests.ask(new actions.FinishRequest(), actions.FinishSuccess);
  }

  leave(): void {
    this.store.dispatch(new actions.LeaveSurvey());
  }

  clear(): void {
    this.store.dispatch(new actions.ClearSurvey());
  }
}
