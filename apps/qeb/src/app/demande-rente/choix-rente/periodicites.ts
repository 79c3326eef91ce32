import { inject } from '@angular/core';
import type { ValeurListe } from '@zuv/models';
import { CodeTextPipe } from '../../shared/glossim/code-text.pipe';

type Periodicite = Pick<ValeurListe, 'valeur'>;

const indexPeriodicite = ['Mensuelle', 'Trimestrielle', 'Semestrielle', 'Annuelle'];

/** A copy, the most frequent first. Unknown names stand before these, in the order they came. */
export function sortPeriodicites<Item extends Periodicite>(list: readonly Item[]): Item[] {
  const rank = ({ valeur }: Item) => indexPeriodicite.indexOf(valeur);
  return [...list].sort((a, b) => rank(a) - rank(b));
}

/** Gives the function that tells how often an annuity is paid. Call it in a field. */
export function periodiciteText(): (periodicite: Periodicite) => string {
  const codeText = inject(CodeTextPipe);
  return ({ valeur }) => codeText.transform(valeur.toLowerCase(), 'ui.label.frequence.', valeur);
}
