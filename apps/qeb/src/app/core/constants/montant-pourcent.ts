/** The two positions of the switch above an allocation: entered in euros, or in percent. */
export const montantPourcentIcon = [
  { value: 'euros', icon: 'euro-sign-solid.svg' },
  { value: 'pourcentage', icon: 'percentage-solid.svg' },
] as const;

/** How the saver enters a split. */
export type SwitchValue = (typeof montantPourcentIcon)[number]['value'];
