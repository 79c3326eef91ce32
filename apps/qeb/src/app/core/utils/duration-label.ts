/** Key of the text of a duration. Translate it with `annee` and `mois`, which is the `count` too. */
export function labelTradMoisAnnee({ annee, mois }: { annee: number; mois: number }): string {
  if (!annee) return mois ? 'ui.label.x_mois' : 'ui.label.x_an';
  if (annee === 1) return mois ? 'ui.label.x_an_x_mois' : 'ui.label.x_an';
  return mois ? 'ui.label.x_ans_x_mois' : 'ui.label.x_ans';
}
