import { inject } from '@angular/core';
import type { DispositifCible } from '@zuv/models';
import { CodeTextPipe } from '../shared/glossim/code-text.pipe';
import { ARBITRAGE_PROVIDER } from './arbitrage.provider';

type Part = Pick<DispositifCible, 'idDispositif' | 'codeDispositifMetier' | 'naturePoche' | 'pilote'>;

/**
 * Gives the function that names a sub-plan by its pocket and its college, where these tell it from others of its plan
 * in a list that are managed alike; else it gives an empty text. Call it in a field.
 */
export function partName(): (idDispositif: string, list: readonly Part[]) => string {
  const arbitrage = inject(ARBITRAGE_PROVIDER);
  const codeText = inject(CodeTextPipe);
  const nameOf = ({ idDispositif, naturePoche }: Part) => {
    const { college, libelleNaturePoche } = arbitrage.getPart(idDispositif) ?? {};
    return [
      codeText.transform(naturePoche, 'ui.label.nature_poche.', libelleNaturePoche),
      codeText.transform(college, 'dispositif#ui.page.dispositif.codeLibelleCollege.'),
    ]
      .filter(Boolean)
      .join(', ');
  };
  return (idDispositif, list) => {
    const part = list.find(one => one.idDispositif === idDispositif);
    if (!part) return '';
    const alike = list.filter(
      one => one.codeDispositifMetier === part.codeDispositifMetier && one.pilote === part.pilote,
    );
    return new Set(alike.map(nameOf)).size > 1 ? nameOf(part) : '';
  };
}
