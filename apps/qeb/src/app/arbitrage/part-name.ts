import { inject } from '@angular/core';
import type { DispositifCible } from '@zuv/models';
import { CodeTextPipe } from '../shared/glossim/code-text.pipe';
import { ARBITRAGE_PROVIDER } from './arbitrage.provider';

type Part = Pick<DispositifCible, 'idDispositif' | 'codeDispositifMetier' | 'naturePoche' | 'pilote'>;

/**
 * Gives the function that names a sub-plan by its pocket and its college, where a list has several of its plan that are
 * managed alike; else it gives an empty text. Call it in a field.
 */
export function partName(): (idDispositif: string, list: readonly Part[]) => string {
  const arbitrage = inject(ARBITRAGE_PROVIDER);
  const codeText = inject(CodeTextPipe);
  return (idDispositif, list) => {
    const part = list.find(one => one.idDispositif === idDispositif);
    const alike = list.filter(
      one => one.codeDispositifMetier === part?.codeDispositifMetier && one.pilote === part.pilote,
    );
    if (!part || alike.length < 2) return '';
    const { college, libelleNaturePoche } = arbitrage.getPart(idDispositif) ?? {};
    return [
      codeText.transform(part.naturePoche, 'ui.label.nature_poche.', libelleNaturePoche),
      codeText.transform(college, 'dispositif#ui.page.dispositif.codeLibelleCollege.'),
    ]
      .filter(Boolean)
      .join(', ');
  };
}
