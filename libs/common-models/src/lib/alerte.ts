/** A notice of the back end; its text comes from a template filled with `data`. */
export interface Alerte {
  id?: string | null;
  code: string;
  codeMaquetteAlerte: string;
  categorie: string;
  contexte: string | null;
  type: string | null;
  title: string;
  body: string;
  /** A JSON text. */
  data: string | null;
  actionUrl: string | null;
  idEvenement: string | null;
}
