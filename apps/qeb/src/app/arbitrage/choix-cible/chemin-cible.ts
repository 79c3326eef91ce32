/** The step of one target plan. */
export const cheminCible = ({ codeDispositifMetier }: { codeDispositifMetier: string }): string =>
  `choix-cible/${encodeURIComponent(codeDispositifMetier)}`;
