/** An entry of a list of the back office; what `low` and `high` mean depends on the list. */
export interface ValeurListe {
  nom: string;
  valeur: string;
  low: string;
  high: string;
  orderBy: number;
}
