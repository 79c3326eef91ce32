import {
  type Abonnement,
  type AbonnementDto,
  type Consentement,
  ConsentementBRI,
  STATUT_ABONNE,
  STATUT_DESABONNE,
  STATUT_REJETE,
} from '@zuv/models';
import type { AbonnementParams } from '@zuv/services';

export const ACCUEIL = '/simuler-retraite';
export const SYNTHESE = '/simuler-retraite/synthese-er';

/** Level 3 has no consent of its own. */
export const consentOf = (niveau: number) =>
  niveau === 1 ? ConsentementBRI.NIVEAU_1 : ConsentementBRI.NIVEAU_2;

export const given = (product: ConsentementBRI): Consentement => ({
  codeProduit: product,
  nomProduit: product,
  statut: true,
});

export const subscriptionTo = (produitAbonnement: Abonnement): AbonnementParams => ({
  produitAbonnement,
  valeur: true,
  statut: STATUT_ABONNE,
});

/** Whether the saver may pay for level 2: he never had it, or pays it himself and the last one is over. */
export function canActivateAbonnement(
  abonnement: AbonnementDto | null | undefined,
  priseEnChargeNiv2: string | null | undefined,
  now = Date.now(),
): boolean {
  if (!abonnement) return true;
  const { statut, libelleStatut, dateFinPeriode } = abonnement;
  if (priseEnChargeNiv2 !== 'SALARIE' || statut) return false;
  const isOver = !!dateFinPeriode && Date.parse(dateFinPeriode) < now;
  return libelleStatut === STATUT_REJETE || (libelleStatut === STATUT_DESABONNE && isOver);
}
