import type {
  NomQuestion,
  Questionnaire,
  QuestionPrincipale,
  QUESTIONS_EPARGNANT,
  ReponseEpargnant,
} from '@zuv/models';
import type { ValueTable } from './survey.model';

type Place = (typeof QUESTIONS_EPARGNANT)[NomQuestion]['place'];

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
