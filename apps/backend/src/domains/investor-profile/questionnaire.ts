/*
 * Builds the risk questionnaire from a table of weights and scores, and turns a saver's answers
 * into a note. At load time each question is built once in MAIN and put at its place in BLANK, the
 * form handed to clients. Answers are then matched by code against MAIN, and the scores found
 * there feed the note and the two yes-or-no checks.
 */
import {
  type NomQuestion,
  type Questionnaire,
  type QuestionPrincipale,
  QUESTIONS_EPARGNANT,
} from '@zuv/models';
import { z } from 'zod';
import { Refusal } from '../../http/refusal';
import { rounded } from '../../savers/money';

export const QUESTIONNAIRE_CODE = 'EPARGNANT';

const RISING = [0, 1, 2];

/** What each question weighs, and the scores of the choices, part by part. */
const SCORES: Readonly<Record<NomQuestion, readonly [poids: number, ...parts: (readonly number[])[]]>> = {
  birthDay: [0],
  knowledge: [1, [0, 1, 2, 3]],
  experience: [0.5, RISING, RISING, RISING, RISING],
  comp1: [0.5, [0, 0, 1, 0]],
  comp2: [0.5, [0, 1, 0, 0]],
  comp3: [0.5, [0, 1, 0, 0]],
  comp4: [0.5, [0, 1, 0], [1, 0, 0]],
  risk: [3, RISING],
  term: [2, RISING],
  horizon: [2, RISING],
  scenario: [4, RISING],
  loss: [3, RISING],
  retirement: [1, [2, 1, 0]],
  capacity: [1, RISING],
};

const NAMES = Object.keys(SCORES) as NomQuestion[];

const MAIN = Object.fromEntries(NAMES.map(name => [name, main(name)])) as Record<
  NomQuestion,
  QuestionPrincipale
>;

function main(name: NomQuestion): QuestionPrincipale {
  // The first number is the weight and the rest are the parts. Choices are numbered from 1, so the
  // second choice of a part with code X is X-2.
  const [poids, ...scores] = SCORES[name];
  const questions = QUESTIONS_EPARGNANT[name].parts.map((code, part) => ({
    reponses: (scores[part] ?? []).map((valeur, rank) => ({ codeReponse: [`${code}-${rank + 1}`], valeur })),
  }));
  return { codeQuestion: name.toUpperCase(), poids, questions };
}

export const BLANK: Questionnaire = { blocs: [] };
// A block or sub-block is created by the first question that lands in it, so the order of NAMES
// doesn't matter. BLANK holds the same question objects as MAIN, so changing the form in place
// would change the scoring too.
for (const name of NAMES) {
  const [bloc, sousBloc, question] = QUESTIONS_EPARGNANT[name].place;
  const { sousBlocs } = (BLANK.blocs[bloc] ??= { sousBlocs: [] });
  const { questionPrincipale } = (sousBlocs[sousBloc] ??= { questionPrincipale: [], reponses: [] });
  questionPrincipale[question] = MAIN[name];
}

const ANSWER = z.object({ codeQuestion: z.string(), codeReponse: z.array(z.string()) });
/**
 * Zod drops keys that aren't listed, so weights and scores sent by a client end here. Null entries
 * are allowed, and `scoreOf` steps over them.
 */
export const ANSWERS = z.object({
  blocs: z.array(z.object({ sousBlocs: z.array(z.object({ reponses: z.array(ANSWER.nullable()) })) })),
});
type Answered = z.infer<typeof ANSWERS>;

/** Only the codes of a request count: weights and scores are the back end's own. */
function scoreOf({ blocs }: Answered, { codeQuestion, questions }: QuestionPrincipale): number {
  // The question is searched for in the whole form, wherever its answer was placed; if it appears
  // twice, the first one counts.
  const answer = blocs
    .flatMap(bloc => bloc.sousBlocs.flatMap(({ reponses }) => reponses))
    .find(one => one?.codeQuestion === codeQuestion);
  if (!answer) throw new Refusal(422, 'Une question est restée sans réponse.');
  return questions.reduce((score, { reponses }, part) => {
    // Answers pair with parts by position. A part left out gives undefined, which matches no
    // choice and is refused.
    const choice = reponses.find(({ codeReponse }) => codeReponse[0] === answer.codeReponse[part]);
    if (!choice) throw new Refusal(422, 'Une réponse n’est pas proposée par ce questionnaire.');
    return score + choice.valeur;
  }, 0);
}

/**
 * Adds up the best choice of each part: four parts that go up to 2 give 8.
 */
const highest = ({ questions }: QuestionPrincipale) =>
  questions.reduce((sum, { reponses }) => sum + Math.max(...reponses.map(({ valeur }) => valeur)), 0);

/** Whoever has held a fund is asked what he knows of them. */
export const hasExperience = (answers: Answered) => scoreOf(answers, MAIN.experience) > 0;

/** The saver refuses all risk, and yet picks the boldest scenario. */
export function contradictsItself(answers: Answered): boolean {
  const [risk, scenario] = [scoreOf(answers, MAIN.risk), scoreOf(answers, MAIN.scenario)];
  return risk === 0 && scenario === highest(MAIN.scenario);
}

/** From 0 for the safest answers to 100 for the boldest. Answers to questions that no longer apply don't count. */
export function noteOf(answers: Answered): number {
  // Without experience the `comp` questions leave both the score and the maximum, so 100 can still
  // be reached, and missing answers to them cause no refusal.
  const asked = NAMES.filter(name => !name.startsWith('comp') || hasExperience(answers)).map(
    name => MAIN[name],
  );
  const weighted = (score: (question: QuestionPrincipale) => number) =>
    asked.reduce((sum, question) => sum + question.poids * score(question), 0);
  // With every part of SCORES on the form, no experience and points for the top scenario alone,
  // the score is 4 × 2 = 8 out of 39, so the note is about 20.51.
  return rounded((100 * weighted(question => scoreOf(answers, question))) / weighted(highest), 2);
}
