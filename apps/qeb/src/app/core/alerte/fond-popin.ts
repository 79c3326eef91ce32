import type { Alerte } from '@zuv/models';
import { readAlerteData } from './alerte-templates';

/** The alert about this fund, among those of a journey's category "…_FONDS_POPIN". */
export function getFondPopinAlert(alertes: readonly Alerte[], idFonds: string): Alerte | undefined {
  return alertes.find(({ data }) => readAlerteData(data)['idFonds'] === idFonds);
}

export function isFondPopinAlert(alertes: readonly Alerte[], { idFonds }: { idFonds: string }): boolean {
  return !!getFondPopinAlert(alertes, idFonds);
}
