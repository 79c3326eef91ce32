import type { CompartimentPer } from '@zuv/models';

/** The key of a compartment's name: the back end knows it in French alone. */
export const compartimentKey = ({ codeCompartiment }: Pick<CompartimentPer, 'codeCompartiment'>) =>
  `ui.label.nature_poche.${codeCompartiment}`;
