import type { BoModifierData } from './bo-modifier.model';

/** What opens the dialog that takes an answer back: `this.dialog.open(...boModifier({ idOp }))`. */
export function boModifier(data: BoModifierData) {
  return [() => import('./bo-modifier.component').then(m => m.BoModifierComponent), data] as const;
}
