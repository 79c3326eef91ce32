import type { Operation } from '@zuv/models';

export interface BoModifierData {
  /** The form to open again. Without it, it is loaded by `idOp`. */
  currentDetail?: Operation;
  idOp?: string;
  /** How many forms wait for the saver. */
  nombreBo?: number;
}

/** What opens the dialog that takes an answer back: `this.dialog.open(...boModifier({ idOp }))`. */
export function boModifier(data: BoModifierData) {
  return [() => import('./bo-modifier.component').then(m => m.BoModifierComponent), data] as const;
}
