/** The risk questionnaire. The answers are written into it, and it goes back whole. */
export interface Questionnaire {
  blocs: { sousBlocs: SousBloc[] }[];
}

export interface SousBloc {
  questionPrincipale: QuestionPrincipale[];
  /** The saver's, one slot for each main question; a slot may still be empty. */
  reponses: (ReponseEpargnant | null)[];
}

export interface QuestionPrincipale {
  codeQuestion: string;
  poids: number;
  /** Its parts, each with its choices. The first code names a choice. */
  questions: { reponses: { codeReponse: string[]; valeur: number }[] }[];
}

export interface ReponseEpargnant {
  codeQuestion: string;
  codeReponse: string[];
  poids: number;
  /** A score; for the birth date, "yyyy-MM-dd". */
  valeur: number | string;
}

export interface ResultatQuestionnaire {
  /** One of `PROFILS_RISQUE`: "WEXIL-" and the level. */
  codeQuestionnaire: string;
  versionQuestionnaire: string;
  noteQuestionnaire: number | string;
}

interface QuestionEpargnant {
  /** Its block, sub-block and rank in the tree; then the slot of its answer among the `reponses` of the sub-block. */
  place: readonly [bloc: number, sousBloc: number, question: number, slot: number];
  /** A code for each of its parts, whose choices are "CODE-1", "CODE-2" … in the order named here. */
  parts: readonly string[];
}

/**
 * What the questionnaire "EPARGNANT" asks. The texts are the application's: if the scores of the back end follow another
 * order, the saver gets a wrong profile. `codeQuestion` is free.
 */
export const QUESTIONS_EPARGNANT = {
  /** The answer has no code: its `valeur` is the day. */
  birthDay: { place: [0, 0, 0, 0], parts: [] },
  /** What he knows of investments: limited, general, rather good, good. */
  knowledge: { place: [1, 0, 0, 0], parts: ['CONNAISSANCE'] },
  /** He has held such funds: never, sometimes, often. */
  experience: { place: [1, 1, 0, 0], parts: ['MONETAIRE', 'OBLIGATAIRE', 'ACTIONS', 'DIVERSIFIE'] },
  // What who has held funds knows of diversified funds, of bonds, of shares, and in general
  /** The risk: always above shares, always below money market, depends on what it holds (right), don't know. */
  comp1: { place: [1, 2, 0, 0], parts: ['FONDS-DIVERSIFIE'] },
  /** The value: can't fall, can fall (right), by 1 % at most, don't know. */
  comp2: { place: [1, 2, 1, 1], parts: ['FONDS-OBLIGATAIRE'] },
  /** It suits some months, suits some years (right), is guaranteed, don't know. */
  comp3: { place: [1, 2, 2, 2], parts: ['FONDS-ACTIONS'] },
  /** "What rose last year will rise again", "more yield, more risk": true, false, don't know. */
  comp4: { place: [1, 2, 3, 3], parts: ['PASSE', 'RENDEMENT'] },

  /** He accepts a loss to gain more: no, partly, yes. */
  risk: { place: [2, 0, 0, 0], parts: ['RISQUE'] },
  /** He can leave the money for years: no, partly, yes. */
  term: { place: [2, 1, 0, 0], parts: ['DUREE'] },
  /** The gain that he hopes for: 5, 10, 20 %. */
  horizon: { place: [2, 1, 1, 1], parts: ['GAIN'] },
  // These two slots don't follow their questions.
  /** A good year and a bad one: +3 and −1 %, +10 and −6 %, +20 and −15 %. */
  scenario: { place: [2, 2, 0, 1], parts: ['SCENARIO'] },
  /** The loss that he accepts: 5, 10, 15 %. */
  loss: { place: [2, 2, 1, 0], parts: ['PERTE'] },
  /** What this money counts for in his retirement: minor, important, essential. */
  retirement: { place: [3, 0, 0, 0], parts: ['RETRAITE'] },
  /** What he can save: little, middling, much. */
  capacity: { place: [3, 1, 0, 0], parts: ['CAPACITE'] },
} as const satisfies Record<string, QuestionEpargnant>;

export type NomQuestion = keyof typeof QUESTIONS_EPARGNANT;

export const QUESTIONNAIRES_A_DAY = 5;
