/** The word for a period of the history, as the end of its translation key: years above 12 months. */
export function transformDuree(months: number): 'mois' | 'ans' {
  return months > 12 ? 'ans' : 'mois';
}
