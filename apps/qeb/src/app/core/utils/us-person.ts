import type { Entreprise, Individu } from '@zuv/models';

/** The saver lives in the United States, and the company's plans are closed to those who do. */
export function isDoddFranck(
  individu: Pick<Individu, 'adressePrincipaleDto'> | null | undefined,
  entreprise: Pick<Entreprise, 'habilitationEntreprise'> | null | undefined,
): boolean {
  return (
    individu?.adressePrincipaleDto?.pays === 'ETATS-UNIS' &&
    !!entreprise?.habilitationEntreprise.flagBlocageDoddFrank
  );
}
