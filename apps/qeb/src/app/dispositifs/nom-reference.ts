import type { PositionDispositif } from '@zuv/models';
import type { TranslatePipe } from '../shared/glossim/translate.pipe';

/** Names a part of a plan: several parts of a collective retirement plan share one label. */
export function nomReference(dispositif: PositionDispositif, translate: TranslatePipe): string {
  const { typeDispositif, nomCarteReference, specificiteSousType, sousTypeLegal } = dispositif;
  if (!['PERCO', 'PERCOI'].includes(typeDispositif)) return dispositif.libelleDispositif;
  const mode = `dispositif#ui.page.dispositif.modeGestion2.${dispositif.modeGestionDispositif}`;
  return `${nomCarteReference || specificiteSousType || sousTypeLegal} - ${translate.transform(mode)}`;
}
