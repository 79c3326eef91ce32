/*
 * Defines the messages between the questionnaire's provider and its slice. A request class is
 * dispatched through `Requests.ask`, which waits for the success class paired with it; the others
 * are plain commands with no success of their own. NGXS matches handlers by the static `type`, so
 * each string must stay unique.
 */
import type { Questionnaire, ResultatQuestionnaire } from '@zuv/models';
import type { Choices, FormSlot } from './survey.model';

/** `payload1` is the code of the questionnaire, `payload2` that of the language. */
export class GetFormulaireRequest {
  static readonly type = '[Profil Risque] Get Formulaire Request';
  constructor(readonly payload: { payload1: string; payload2: string }) {}
}

/**
 * Like the other successes here it names no `request`, so with two loads under way the first
 * success answers both.
 */
export class GetFormulaireSuccess {
  static readonly type = '[Profil Risque] Get Formulaire Success';
  constructor(readonly payload: Questionnaire) {}
}

export class HasComplementaryquestionsRequest {
  static readonly type = '[Profil Risque] Has Complementary Questions Request';
}

export class HasComplementaryquestionsSuccess {
  static readonly type = '[Profil Risque] Has Complementary Questions Success';
  /**
   * False is an answer too, and differs from a request that ends with no success at all.
   */
  constructor(readonly payload: boolean) {}
}

export class HasCoherentAnswersRequest {
  static readonly type = '[Profil Risque] Has Coherent Answers Request';
}

/** True asks the saver to look at his answers again. */
export class HasCoherentAnswersSuccess {
  static readonly type = '[Profil Risque] Has Coherent Answers Success';
  constructor(readonly payload: boolean) {}
}

/** Computes the profile, records it and reloads the saver. */
export class FinishRequest {
  static readonly type = '[Profil Risque] Finish Request';
}

/**
 * Keep the ending of the name: `unhandledActions` lets classes that end in "Success" pass when no
 * slice handles them.
 */
export class FinishSuccess {
  static readonly type = '[Profil Risque] Finish Success';
  constructor(readonly payload: ResultatQuestionnaire) {}
}

/**
 * Carries two fields and no `payload`, unlike its neighbours, so a handler must read `slot` and
 * `choices`.
 */
export class SetSurveyForm {
  static readonly type = '[Profil Risque] Set Form';
  constructor(
    readonly slot: FormSlot,
    readonly choices: Choices,
  ) {}
}

/**
 * The steps use the values of `PROGRESSIONS`, from 0 to 100, but the type admits any number.
 */
export class SetSurveyProgression {
  static readonly type = '[Profil Risque] Set Progression';
  constructor(readonly payload: number) {}
}

/**
 * Without a payload it can only raise the flag, not lower it.
 */
export class SetCheckRep {
  static readonly type = '[Profil Risque] Set Check Rep';
}

/** Forgets the answers, and keeps what a finished questionnaire has given. */
export class LeaveSurvey {
  static readonly type = '[Profil Risque] Leave';
}

export class ClearSurvey {
  static readonly type = '[Profil Risque] Clear';
}

export class SetBirthDay {
  static readonly type = '[Profil Risque] Set Birth Day';
  constructor(readonly payload: string) {}
}

/**
 * An option key such as 'enough', which `knowledgeValues` turns into the code ending in "-3".
 */
export class SetKnowledge {
  static readonly type = '[Profil Risque] Set Knowledge';
  constructor(readonly payload: string) {}
}

export class SetExperience {
  static readonly type = '[Profil Risque] Set Experience';
  constructor(readonly payload: Choices) {}
}

export class SetQuestionComp1 {
  static readonly type = '[Profil Risque] Set Question Comp 1';
  constructor(readonly payload: Choices) {}
}

/**
 * Mind the numbering: the table built from `QUESTIONS.comp2` is `complementaryQuestions1Values`,
 * one lower.
 */
export class SetQuestionComp2 {
  static readonly type = '[Profil Risque] Set Question Comp 2';
  constructor(readonly payload: Choices) {}
}

export class SetQuestionComp3 {
  static readonly type = '[Profil Risque] Set Question Comp 3';
  constructor(readonly payload: Choices) {}
}

/**
 * This question has two parts with a table each: 'faux' belongs to the first and 'faux1' to the
 * second, and both codes end in "-2".
 */
export class SetQuestionComp4 {
  static readonly type = '[Profil Risque] Set Question Comp 4';
  constructor(readonly payload: Choices) {}
}

export class SetRiskAndYield {
  static readonly type = '[Profil Risque] Set Risk And Yield';
  constructor(readonly payload: { riskIndex: string; yieldIndex: string }) {}
}

/**
 * The keys of the two tables are spelt differently, 'pourcentage1' for the loss and 'poucentage1'
 * for the horizon, so neither finds anything in the other's table.
 */
export class SetGains {
  static readonly type = '[Profil Risque] Set Gains';
  constructor(readonly payload: { lossIndex: string; horizonIndex: string }) {}
}

export class SetScenario {
  static readonly type = '[Profil Risque] Set Scenario';
  constructor(readonly payload: string) {}
}

export class SetSituation {
  static readonly type = '[Profil Risque] Set Situation';
  constructor(readonly payload: { retirement: string; capacity: string }) {}
}
