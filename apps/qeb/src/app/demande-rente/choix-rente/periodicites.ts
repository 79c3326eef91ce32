import type { ValeurListe } from '@zuv/models';

type Periodicite = Pick<ValeurListe, 'valeur'>;

const indexPeriodicite = ['Mensuelle', 'Trimestrielle', 'Semestrielle', 'Annuelle'];

/** A copy, the most frequent first. Unknown names stand before these, in the order they came. */
export function sortPeriodicites<Item extends Periodicite>(list: readonly Item[]): Item[] {
  const rank = ({ valeur }: Item) => indexPeriodicite.indexOf(valeur);
  return [...list].sort((a, b) => rank(a) - rank(b));
}

export const periodiciteText = ({ valeur }: Periodicite) => `ui.label.frequence.${valeur.toLowerCase()}`;
