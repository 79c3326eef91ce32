/** An article of the knowledge base, as lists give it. */
export interface ArticleReference {
  id: string;
  /** The portal that holds it. */
  kbId: string;
  name: string;
}

export interface Article extends ArticleReference {
  /** HTML; a video is a `video` element with `data-video-id`. */
  content: string;
  related: { article: ArticleReference[]; externalArticle: { url: string; name: string }[] };
}

/** A subject with those below it; one without any has articles. */
export interface ThemeAide {
  topic: { id: string; name: string };
  topicTree: ThemeAide[];
}

/** One page of a list; pages count from 1. */
export interface Page<T> {
  list: T[];
  paginationInfo: { pagesize: number; count: number };
}

export interface TutorielAide {
  labelCode: string;
  video: string | null;
  /** File of a help sheet. */
  fiches: string | null;
  dossier: string | null;
}

/** Which kinds of help are hidden, and the tutorials of the help centre. */
export interface ConfigurationAide {
  flagMasquerVideo: boolean;
  flagMasquerFichePratique: boolean;
  flagMasquerDossier: boolean;
  tutoriels: TutorielAide[];
}

/** The help of one journey. */
export interface RessourceAide {
  video: string | null;
  fiches: string[];
  /** HTML. */
  dossiers: string;
}
