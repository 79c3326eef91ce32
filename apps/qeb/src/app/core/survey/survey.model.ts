import {
  type Questionnaire,
  QUESTIONS_EPARGNANT as QUESTIONS,
  type ResultatQuestionnaire,
} from '@zuv/models';

/** What the saver has chosen, by control: option keys, and the birth date as "yyyy-MM-dd". */
export type Choices = Readonly<Record<string, string>>;

export type FormSlot =
  | 'birthDate'
  | 'knowledge'
  | 'experience'
  | 'questionscomp1'
  | 'questionscomp2'
  | 'questionscomp3'
  | 'questionscomp4'
  | 'affirmations'
  | 'gains'
  | 'scenario'
  | 'situation';

export interface ProfilRisqueModel {
  /** Only while a questionnaire is being answered. */
  survey?: Questionnaire;
  /** What each step shows when the saver comes back to it. */
  forms: Partial<Record<FormSlot, Choices>>;
  /** The complementary questions apply. */
  questionC: boolean;
  /** The saver has been asked once to look at his answers again. */
  checkRep: boolean;
  progression: number;
  /** Empty until a questionnaire is recorded. */
  surveyResult: Partial<ResultatQuestionnaire>;
}

export const PROFIL_RISQUE_INITIAL_STATE: ProfilRisqueModel = {
  forms: {},
  questionC: false,
  checkRep: false,
  progression: 0,
  surveyResult: {},
};

export const QUESTIONNAIRE_CODE = 'EPARGNANT';

/** What the steps set, in their order. */
export const PROGRESSIONS = [0, 10, 20, 30, 35, 45, 55, 60, 70, 80, 90, 100];
export const FINISHED = 100;

// Option key -> code of its choice in the tree, in the order of the screens.

export type ValueTable = Readonly<Record<string, string>>;

const coded = (code: string, keys: readonly string[], suffix = ''): ValueTable =>
  Object.fromEntries(keys.map((key, index) => [key + suffix, `${code}-${index + 1}`]));

const DEGREES = ['jamais', 'parfois', 'regul'];
const TRUTHS = ['vrai', 'faux', 'nsp'];

export const knowledgeValues = coded(QUESTIONS.knowledge.parts[0], ['limited', 'generic', 'enough', 'good']);
export const experienceValues = {
  monetary: coded(QUESTIONS.experience.parts[0], DEGREES),
  obligatery: coded(QUESTIONS.experience.parts[1], DEGREES, '1'),
  actions: coded(QUESTIONS.experience.parts[2], DEGREES, '2'),
  diversified: coded(QUESTIONS.experience.parts[3], DEGREES, '3'),
};
export const complementaryQuestionsValues = coded(QUESTIONS.comp1.parts[0], [
  'superieur',
  'inferieur',
  'subjectif',
  'unknown1',
]);
export const complementaryQuestions1Values = coded(QUESTIONS.comp2.parts[0], [
  'never',
  'idk',
  'little',
  'unknown2',
]);
export const complementaryQuestions2Values = coded(QUESTIONS.comp3.parts[0], [
  'court',
  'long',
  'garanti',
  'unknown3',
]);
export const complementaryQuestions3Values = coded(QUESTIONS.comp4.parts[0], TRUTHS);
export const complementaryQuestions4Values = coded(QUESTIONS.comp4.parts[1], TRUTHS, '1');
export const riskAndYieldValues = {
  risk: coded(QUESTIONS.risk.parts[0], DEGREES),
  term: coded(QUESTIONS.term.parts[0], DEGREES, '1'),
};
export const gainsValues = {
  loss: coded(QUESTIONS.loss.parts[0], ['pourcentage', 'pourcentage1', 'pourcentage2']),
  horizon: coded(QUESTIONS.horizon.parts[0], ['poucentage', 'poucentage1', 'poucentage2']),
};
export const scenarioValues = coded(QUESTIONS.scenario.parts[0], ['low', 'medium', 'high']);
export const situationValues = {
  retirement: coded(QUESTIONS.retirement.parts[0], ['minoritaire', 'importante', 'essentielle']),
  capacity: coded(QUESTIONS.capacity.parts[0], ['faible', 'moyennes', 'elevee']),
};

// How the profiles are shown

const texts = (name: string) => ({ title: `profil.${name}.titre`, paragraph: `profil.${name}.texte` });

/** Keys in the namespace "profil-epargnant". */
export const profilValues: Readonly<Record<string, { title: string; paragraph: string } | undefined>> = {
  'WEXIL-PRUDENT-1': texts('prudent_1'),
  'WEXIL-PRUDENT-2': texts('prudent_2'),
  'WEXIL-EQUILIBRE': texts('equilibre'),
  'WEXIL-DYNAMIQUE-1': texts('dynamique_1'),
  'WEXIL-DYNAMIQUE-2': texts('dynamique_2'),
};

/** Files in the icon folder. */
export const correspondanceProfil: Readonly<Record<string, string | undefined>> = {
  'WEXIL-PRUDENT-1': 'profil_prudent_1.svg',
  'WEXIL-PRUDENT-2': 'profil_prudent_2.svg',
  'WEXIL-EQUILIBRE': 'profil_equilibre.svg',
  'WEXIL-DYNAMIQUE-1': 'profil_dynamique_1.svg',
  'WEXIL-DYNAMIQUE-2': 'profil_dynamique_2.svg',
};

/** The whole key of a profile's name or description; undefined for a code that the application doesn't know. */
export function profilText(code: string | null | undefined, text: 'title' | 'paragraph'): string | undefined {
  const suffix = profilValues[code ?? '']?.[text];
  return suffix && `profil-epargnant#${suffix}`;
}
