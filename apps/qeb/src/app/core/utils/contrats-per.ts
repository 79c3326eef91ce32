import type { ContratPer } from '@zuv/models';

/** All the retirement contracts, or only those that an order can name: it needs a member number. */
export function filterContratsPer(all: boolean, contrats: readonly ContratPer[]): ContratPer[] {
  return contrats.filter(contrat => all || contrat.numeroAffilieRetraite);
}
