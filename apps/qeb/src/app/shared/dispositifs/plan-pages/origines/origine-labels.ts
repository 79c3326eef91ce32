import { inject } from '@angular/core';
import type { CompartimentOrigine, Versements } from '../../../../core/dispositifs/origines';
import { CodeTextPipe } from '../../../glossim/code-text.pipe';

const KEY = 'dispositif#ui.page.dispositif.';

/** The names on the card of an origin. Call it in a field. */
export function origineLabels(naturePoche: () => string) {
  const texts = inject(CodeTextPipe);
  const pocket = (code: string, name = code) =>
    texts.transform(code.toLowerCase(), `${KEY}compartiment.versement_`, name);
  return {
    title: () => pocket(naturePoche()),
    /** A compartment whose code is empty or unknown goes by the name of its origin. */
    pocket: ({ codePocheEpargneRetraite: code }: CompartimentOrigine) => pocket(code, pocket(naturePoche())),
    /** Companies name their colleges freely: one without a text shows as it is. */
    college: (college: string) => texts.transform(college, `${KEY}codeLibelleCollege.`),
    mode: (modeGestion: string) =>
      texts.transform(modeGestion.toLowerCase(), `${KEY}modeGestion.`, modeGestion),
  };
}

export interface PaidLine {
  label: string;
  paid: number;
  /** Absent while it isn't known: `paid` is then what the payments are worth. */
  gain?: number;
}

/**
 * What was paid into an origin, and what that has gained since; with `versements`, a line for each kind. Without them
 * an unknown or hidden gain leaves nothing to say: the card tells the amount already.
 */
export function paidLines(mtBrut: number, mtPmv?: number, versements?: Versements): PaidLine[] {
  if (!versements) {
    const label = `${KEY}origine.versements`;
    return mtPmv === undefined ? [] : [{ label, paid: mtBrut - mtPmv, gain: mtPmv }];
  }
  return [
    { label: `${KEY}origine.deductibles`, paid: versements.vvdf, gain: versements.vvdfPMV },
    { label: `${KEY}origine.non_deductibles`, paid: versements.vvndf, gain: versements.vvndfPMV },
  ];
}
