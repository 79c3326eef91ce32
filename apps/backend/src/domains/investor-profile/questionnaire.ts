import type { Questionnaire, QuestionPrincipale } from '@zuv/models';
import { z } from 'zod';
import { Refusal } from '../../http/refusal';
import { rounded } from '../../savers/money';

export const QUESTIONNAIRE_CODE = 'EPARGNANT';

/** A choice is named by its part's code and its rank: "RISQUE-1". */
function main(
  codeQuestion: string,
  poids: number,
  parts: Record<string, readonly number[]>,
): QuestionPrincipale {
  const questions = Object.entries(parts).map(([code, scores]) => ({
    reponses: scores.map((valeur, index) => ({ codeReponse: [`${code}-${index + 1}`], valeur })),
  }));
  return { codeQuestion, poids, questions };
}

const RISING = [0, 1, 2];
const single = (code: string, poids: number, scores: readonly number[] = RISING) =>
  main(code, poids, { [code]: scores });

const BIRTH = main('NAISSANCE', 0, {});
const KNOWLEDGE = single('CONNAISSANCE', 1, [0, 1, 2, 3]);
const EXPERIENCE = main('EXPERIENCE', 0.5, {
  MONETAIRE: RISING,
  OBLIGATAIRE: RISING,
  ACTIONS: RISING,
  DIVERSIFIE: RISING,
});
/** They have one right answer each. */
const COMPLEMENTARY = [
  single('FONDS-DIVERSIFIE', 0.5, [0, 0, 1, 0]),
  single('FONDS-OBLIGATAIRE', 0.5, [0, 1, 0, 0]),
  single('FONDS-ACTIONS', 0.5, [0, 1, 0, 0]),
  main('VRAI-FAUX', 0.5, { PASSE: [0, 1, 0], RENDEMENT: [1, 0, 0] }),
];
const RISK = single('RISQUE', 3);
const SCENARIO = single('SCENARIO', 4);

const LAYOUT = [
  [[BIRTH]],
  [[KNOWLEDGE], [EXPERIENCE], COMPLEMENTARY],
  [[RISK], [single('DUREE', 2), single('GAIN', 2)], [SCENARIO, single('PERTE', 3)]],
  [[single('RETRAITE', 1, [2, 1, 0])], [single('CAPACITE', 1)]],
];

export const BLANK: Questionnaire = {
  blocs: LAYOUT.map(bloc => ({
    sousBlocs: bloc.map(questionPrincipale => ({ questionPrincipale, reponses: [] })),
  })),
};

const ANSWER = z.object({ codeQuestion: z.string(), codeReponse: z.array(z.string()) });
export const ANSWERS = z.object({
  blocs: z.array(z.object({ sousBlocs: z.array(z.object({ reponses: z.array(ANSWER.nullable()) })) })),
});
type Answered = z.infer<typeof ANSWERS>;

/** Only the codes of a request count: weights and scores are the back end's own. */
function scoreOf({ blocs }: Answered, { codeQuestion, questions }: QuestionPrincipale): number {
  const answer = blocs
    .flatMap(bloc => bloc.sousBlocs.flatMap(({ reponses }) => reponses))
    .find(one => one?.codeQuestion === codeQuestion);
  if (!answer) throw new Refusal(422, 'Une question est restée sans réponse.');
  return questions.reduce((score, { reponses }, part) => {
    const choice = reponses.find(({ codeReponse }) => codeReponse[0] === answer.codeReponse[part]);
    if (!choice) throw new Refusal(422, 'Une réponse n’est pas proposée par ce questionnaire.');
    return score + choice.valeur;
  }, 0);
}

const highest = ({ questions }: QuestionPrincipale) =>
  questions.reduce((sum, { reponses }) => sum + Math.max(...reponses.map(({ valeur }) => valeur)), 0);

/** Whoever has held a fund is asked what he knows of them. */
export const hasExperience = (answers: Answered) => scoreOf(answers, EXPERIENCE) > 0;

/** The saver refuses all risk, and yet picks the boldest scenario. */
export function contradictsItself(answers: Answered): boolean {
  const [risk, scenario] = [scoreOf(answers, RISK), scoreOf(answers, SCENARIO)];
  return risk === 0 && scenario === highest(SCENARIO);
}

/** From 0 for the safest answers to 100 for the boldest. Answers to questions that no longer apply don't count. */
export function noteOf(answers: Answered): number {
  const asked = LAYOUT.flat(2).filter(one => !COMPLEMENTARY.includes(one) || hasExperience(answers));
  const weighted = (score: (question: QuestionPrincipale) => number) =>
    asked.reduce((sum, question) => sum + question.poids * score(question), 0);
  return rounded((100 * weighted(question => scoreOf(answers, question))) / weighted(highest), 2);
}
