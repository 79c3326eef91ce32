import * as tables from '../../core/survey/survey.model';
import type { FormSlot, ValueTable } from '../../core/survey/survey.model';

export interface Option {
  value: string;
  /** A key, or a finished text. */
  p1: string;
  /** A second line. */
  p2?: string;
  /** What a year may bring, at best and at worst, in percent. */
  outcomes?: [gain: number, loss: number];
}

export interface Question<Control extends string = string> {
  control: Control;
  /** Absent where the step's title asks it. */
  label?: string;
  /** The name of such a question's group, where it isn't that title. */
  name?: string;
  /** Short options side by side, in place of a list. */
  toggles?: boolean;
  options: readonly Option[];
}

/** One step of the questionnaire. */
export interface QuestionPage<Control extends string = string> {
  slot: FormSlot;
  title: string;
  questions: readonly Question<Control>[];
}

const answer = (name: string) => `profil-epargnant#ui.page.profil-epargnant.${name}`;
const text = (name: string) => `profil-epargnant#question.${name}`;

/** The keys of a value table, with these labels in their order. */
const options = (table: ValueTable, labels: readonly (string | Omit<Option, 'value'>)[]): Option[] =>
  Object.keys(table).map((value, index) => {
    const label = labels[index]!;
    return typeof label === 'string' ? { value, p1: label } : { value, ...label };
  });

const toggles = <Control extends string>(
  control: Control,
  table: ValueTable,
  labels: readonly string[],
): Question<Control> => ({
  control,
  label: text(control),
  toggles: true,
  options: options(table, labels),
});

const page = <Control extends string>(
  slot: FormSlot,
  title: string,
  ...questions: Question<Control>[]
): QuestionPage<Control> => ({ slot, title, questions });

const twoLines = (p1: string, p2: string) => ({ p1: answer(p1), p2: answer(p2) });

export const CONNAISSANCE = page('knowledge', text('connaissance'), {
  control: 'knowledge',
  options: options(tables.knowledgeValues, [
    twoLines('limite', 'ignore'),
    twoLines('generique', 'differentes'),
    twoLines('plubonnes', 'instruments'),
    twoLines('bonnes', 'bonnec'),
  ]),
});

export const SUPPORTS = page(
  'experience',
  text('supports'),
  ...Object.entries(tables.experienceValues).map(([control, table]) =>
    toggles(control, table, ['jamais', 'parfois', 'regul'].map(answer)),
  ),
);

export const QUESTION_1 = page('questionscomp1', answer('diversifie'), {
  control: 'complementaryquestions',
  name: text('diversifie_groupe'),
  options: options(
    tables.complementaryQuestionsValues,
    ['superieur', 'inferieur', 'indicateur', 'unknown'].map(answer),
  ),
});

export const QUESTION_2 = page('questionscomp2', answer('obligatoire'), {
  control: 'complementaryquestions1',
  name: text('obligataire_groupe'),
  options: options(
    tables.complementaryQuestions1Values,
    ['pas_baisser', 'peut_baisser', 'baisser_1', 'unknown'].map(answer),
  ),
});

export const QUESTION_3 = page('questionscomp3', text('fonds_actions'), {
  control: 'complementaryquestions2',
  options: options(tables.complementaryQuestions2Values, ['court', 'long', 'garanti', 'unknown'].map(answer)),
});

const TRUTHS = ['vrai', 'faux', 'unknown'].map(answer);

export const QUESTION_4 = page(
  'questionscomp4',
  text('vrai_faux'),
  toggles('complementaryquestions3', tables.complementaryQuestions3Values, TRUTHS),
  toggles('complementaryquestions4', tables.complementaryQuestions4Values, TRUTHS),
);

const AGREEMENTS = ['pas_daccord', 'moyennement_daccord', 'daccord'].map(answer);

export const AFFIRMATIONS = page(
  'affirmations',
  text('affirmations'),
  toggles('risk', tables.riskAndYieldValues.risk, AGREEMENTS),
  toggles('term', tables.riskAndYieldValues.term, AGREEMENTS),
);

const percents = (...values: number[]) => values.map(value => `${value}\u00a0%`);

export const GAINS = page(
  'gains',
  text('gains'),
  toggles('loss', tables.gainsValues.loss, percents(5, 10, 15)),
  toggles('horizon', tables.gainsValues.horizon, percents(5, 10, 20)),
);

export const SCENARIOS = page('scenario', text('scenarios'), {
  control: 'scenario',
  options: options(tables.scenarioValues, [
    { p1: answer('verser2'), outcomes: [3, -1] },
    { p1: answer('verser4'), outcomes: [10, -6] },
    { p1: answer('verser5'), outcomes: [20, -15] },
  ]),
});

export const SITUATION = page(
  'situation',
  text('situation'),
  toggles(
    'retirement',
    tables.situationValues.retirement,
    ['minoritaire', 'importante', 'essentielle'].map(answer),
  ),
  toggles('capacity', tables.situationValues.capacity, ['faible', 'moyennes', 'elevee'].map(answer)),
);
