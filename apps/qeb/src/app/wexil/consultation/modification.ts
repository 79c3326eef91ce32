import { frenchDay } from '@zuv/utils';
import type { CarteWexil, UrlRetourInfo, WexilEntries } from '../../core/wexil/wexil-journey.model';
import { horizonOfSubscription } from '../echeance/horizon';
import { getDeltaPlacements, type Placement } from '../repartition/repartition';

/**
 * The step that answers a plan's drift. A project whose date has come can't go on, so it comes first; then a closed
 * profile, then drifted funds.
 */
export function stepFor(carte: CarteWexil): UrlRetourInfo['targetStep'] {
  if (horizonOfSubscription(carte).dateRealisation <= frenchDay()) return 'projet';
  if (carte.alerteDeriveProfil) return 'profil';
  return carte.alerteDerive ? 'validation' : 'projet';
}

/** What the journey starts from when the consultation opens it: the subscription, or with `isNewProject` nothing. */
export function entriesOfModification(
  carte: CarteWexil,
  placements: readonly Placement[],
  isNewProject: boolean,
): WexilEntries & { urlRetourInfo: UrlRetourInfo } {
  const targetStep = isNewProject ? 'projet' : stepFor(carte);
  const isRebalancing = targetStep === 'validation';
  // Every form is named: an earlier attempt leaves nothing behind.
  return {
    context: targetStep === 'projet' ? 'MODIF' : 'RELANCE',
    urlRetourInfo: {
      urlRetour: `/wexil/consultation?code=${encodeURIComponent(carte.codeDispositifMetier)}`,
      targetStep,
    },
    choixWexilProjetForm: isNewProject ? undefined : { choixProjet: carte.codeProjet ?? '' },
    choixWexilDureeForm: isNewProject ? undefined : horizonOfSubscription(carte),
    choixWexilProfilForm: isRebalancing ? { choixProfil: carte.profilProjet ?? '' } : undefined,
    deltaPlacement: isRebalancing ? getDeltaPlacements(placements) : undefined,
  };
}
