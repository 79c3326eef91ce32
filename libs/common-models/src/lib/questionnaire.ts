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
  /** "WEXIL-" and the level. */
  codeQuestionnaire: string;
  versionQuestionnaire: string;
  noteQuestionnaire: number | string;
}

export const QUESTIONNAIRES_A_DAY = 5;
