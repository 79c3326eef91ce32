import type { CompartimentPer } from '@zuv/models';

/** The key of a compartment's name, the same on every page. */
export const compartimentKey = ({ codeCompartiment }: Pick<CompartimentPer, 'codeCompartiment'>) =>
  `ui.label.nature_poche.${codeCompartiment}`;
