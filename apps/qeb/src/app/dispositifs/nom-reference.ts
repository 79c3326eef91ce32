import type { PositionDispositif } from '@zuv/models';
import { isRetraiteCollective } from '../core/utils/plan-family';
import type { CodeTextPipe } from '../shared/glossim/code-text.pipe';

/** Names a part of a plan: several parts of a collective retirement plan share one label. */
export function nomReference(dispositif: PositionDispositif, codeText: CodeTextPipe): string {
  const { typeDispositif, nomCarteReference, specificiteSousType, sousTypeLegal } = dispositif;
  const name = nomCarteReference || specificiteSousType || sousTypeLegal;
  if (!name || !isRetraiteCollective(typeDispositif)) return dispositif.libelleDispositif;
  const prefix = 'dispositif#ui.page.dispositif.modeGestion2.';
  return `${name} - ${codeText.transform(dispositif.modeGestionDispositif, prefix)}`;
}
