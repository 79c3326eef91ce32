import type { CompartimentOrigine, Versements } from '../../../../core/dispositifs/origines';
import { knownText } from '../../../glossim/known-text';

const KEY = 'dispositif#ui.page.dispositif.';

export const pocketKey = (code: string) => `${KEY}compartiment.versement_${code.toLowerCase()}`;

/** The names on the card of an origin, as keys or finished texts. Call it in a field. */
export function origineLabels(naturePoche: () => string) {
  const ifKnown = knownText();
  return {
    /** A compartment whose code is empty or unknown goes by the name of its origin. */
    pocket: ({ codePocheEpargneRetraite: code }: CompartimentOrigine) =>
      ifKnown(pocketKey(code)) ?? pocketKey(naturePoche()),
    /** Companies name their colleges freely: one without a text shows as it is. */
    college: (college: string) => ifKnown(`${KEY}codeLibelleCollege.${college}`) ?? college,
    mode: ({ modeGestion }: CompartimentOrigine) => `${KEY}modeGestion.${modeGestion.toLowerCase()}`,
  };
}

export interface PaidLine {
  label: string;
  paid: number;
  gain: number;
}

/** What was paid into an origin, and what that has gained since; with `versements`, a line for each kind. */
export function paidLines(mtBrut: number, mtPmv = 0, versements?: Versements): PaidLine[] {
  if (!versements) return [{ label: `${KEY}origine.versements`, paid: mtBrut - mtPmv, gain: mtPmv }];
  return [
    { label: `${KEY}origine.deductibles`, paid: versements.vvdf, gain: versements.vvdfPMV },
    { label: `${KEY}origine.non_deductibles`, paid: versements.vvndf, gain: versements.vvndfPMV },
  ];
}
