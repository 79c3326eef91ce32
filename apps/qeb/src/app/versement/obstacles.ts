import { inject } from '@angular/core';
import type { AutorisationVersement, TypeVersement } from '@zuv/models';
import type { GroupeDispositifs } from '../core/utils/plan-groups';
import { isAhead } from '../core/versement-rachat/dispositifs-ouverts';
import { VERSEMENT_PROVIDER, type VersementProviderImpl } from '../core/versement-rachat/versement.provider';
import { knownText } from '../shared/glossim/known-text';
import type { Message } from '../shared/glossim/message';
import { FormatPipe } from '../shared/pipes/format.pipe';

const REFUSAL = 'versement#ui.page.versement-jyx.libelleMotifRejet_';

/** Why the saver may pay into no plan at all. */
export function personalObstacles(versement: VersementProviderImpl): string[] {
  return [
    ...(versement.isUsPerson() ? ['versement#obstacle.us_person'] : []),
    ...(versement.isOppositionIndividu() ? ['versement#obstacle.opposition'] : []),
  ];
}

/** Gives the function that says why he may not pay into these plans of one company. Call it in a field. */
export function companyObstacles(): (idEntreprise: string, plans: readonly GroupeDispositifs[]) => Message[] {
  const versement = inject(VERSEMENT_PROVIDER);
  const format = inject(FormatPipe);
  return (idEntreprise, plans) => {
    const { dtAccessVV, flagExpatrie } = versement.getSalarieEnt(idEntreprise) ?? {};
    // One plan that is not open yet closes them all.
    const opening = [...plans.map(({ dtAccessEntVV }) => dtAccessEntVV), dtAccessVV]
      .filter(isAhead)
      .sort()
      .at(-1);
    return [
      ...personalObstacles(versement),
      ...(opening
        ? [{ key: 'versement#obstacle.date', interpolation: { date: format.transform(opening, 'date') } }]
        : []),
      ...(flagExpatrie ? ['versement#obstacle.expatrie'] : []),
    ];
  };
}

/**
 * Gives the function that says why an insurer refuses this kind of payment into a contract, as a key; nothing when he
 * allows it. Call it in a field.
 */
export function paymentRefusals() {
  const ifKnown = knownText();
  return (allowed: readonly AutorisationVersement[] | undefined, type: TypeVersement): string | undefined => {
    const { autorisationTypeVersement, codeMotifRejet } =
      allowed?.find(({ codeTypeVersement }) => codeTypeVersement === type) ?? {};
    if (autorisationTypeVersement === 'O') return undefined;
    return ifKnown(`${REFUSAL}${codeMotifRejet}`) ?? `${REFUSAL}AUTRE`;
  };
}
