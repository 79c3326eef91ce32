import type { Questionnaire, QuestionPrincipale, ReponseEpargnant } from '@zuv/models';
import type { ValueTable } from './survey.model';

/** Where a main question stands in the tree, and which slot of its sub-block takes its answer. */
type Place = readonly [bloc: number, sousBloc: number, question: number, slot: number];

export const PLACES = {
  birthDay: [0, 0, 0, 0],
  knowledge: [1, 0, 0, 0],
  experience: [1, 1, 0, 0],
  comp1: [1, 2, 0, 0],
  comp2: [1, 2, 1, 1],
  comp3: [1, 2, 2, 2],
  comp4: [1, 2, 3, 3],
  risk: [2, 0, 0, 0],
  term: [2, 1, 0, 0],
  horizon: [2, 1, 1, 1],
  // These two slots don't follow their questions.
  loss: [2, 2, 1, 0],
  scenario: [2, 2, 0, 1],
  retirement: [3, 0, 0, 0],
  capacity: [3, 1, 0, 0],
} as const satisfies Record<string, Place>;

export type Answer = (question: QuestionPrincipale) => Pick<ReponseEpargnant, 'codeReponse' | 'valeur'>;

function choiceOf({ codeQuestion, questions }: QuestionPrincipale, part: number, code: string | undefined) {
  const choice = questions[part]?.reponses.find(({ codeReponse }) => codeReponse[0] === code);
  if (!choice) throw new RangeError(`Question ${codeQuestion} has no choice ${code}`);
  return choice;
}

/** One choice, with its codes as they are. */
export const chosen =
  (table: ValueTable, key: string): Answer =>
  question => {
    const { codeReponse, valeur } = choiceOf(question, 0, table[key]);
    return { codeReponse, valeur };
  };

/** A choice for each part of the question: one text for each, and the sum of their scores. */
export const chosenByPart =
  (...parts: (readonly [table: ValueTable, key: string | undefined])[]): Answer =>
  question => {
    const choices = parts.map(([table, key = ''], part) => choiceOf(question, part, table[key]));
    return {
      codeReponse: choices.map(({ codeReponse }) => codeReponse.join(',')),
      valeur: choices.reduce((sum, { valeur }) => sum + valeur, 0),
    };
  };

/** A copy of the tree with this answer. It throws for a tree that lacks the question or the choice. */
export function withReponse(
  survey: Questionnaire,
  [bloc, sousBloc, index, slot]: Place,
  answer: Answer,
): Questionnaire {
  const copy = structuredClone(survey);
  const part = copy.blocs[bloc]?.sousBlocs[sousBloc];
  const question = part?.questionPrincipale[index];
  if (!part || !question)
    throw new RangeError(`The questionnaire has no question at ${bloc}/${sousBloc}/${index}`);
  const { codeQuestion, poids } = question;
  const slots = Array.from(
    { length: Math.max(part.reponses.length, slot + 1) },
    (_, i) => part.reponses[i] ?? null,
  );
  slots[slot] = { codeQuestion, poids, ...answer(question) };
  part.reponses = slots;
  return copy;
}

export function isAnswered(survey: Questionnaire | undefined, [bloc, sousBloc, , slot]: Place): boolean {
  return !!survey?.blocs[bloc]?.sousBlocs[sousBloc]?.reponses[slot];
}
