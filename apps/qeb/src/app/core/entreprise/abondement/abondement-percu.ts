import type { InstructionAbondement } from '@zuv/models';
import { groupBy, sumAmounts } from '@zuv/utils';

/** This year's matching, as the back end lists it. */
export class AbondementPercu {
  constructor(readonly instructions: readonly InstructionAbondement[]) {}

  get total(): number {
    return sumAmounts(this.instructions.map(({ montantBrut }) => montantBrut));
  }

  /** What one plan has received: one line for each origin and frame. */
  getOavInstructionAbdtByDispositif(codeDispositifMetier: string): InstructionAbondement[] {
    const ofPlan = this.instructions
      .filter(one => one.codeDispositifMetier === codeDispositifMetier)
      .map(one => ({ ...one, kind: `${one.oav} ${one.cadre}` }));
    return Object.values(groupBy(ofPlan, 'kind')).map(alike => ({
      ...alike[0]!,
      montantBrut: sumAmounts(alike.map(({ montantBrut }) => montantBrut)),
    }));
  }
}
