import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import type { RetourCb } from '@zuv/models';
import { VERSEMENT_PROVIDER } from '../core/versement-rachat/versement.provider';

export const RETOUR_CB: RetourCb = {
  paye: '/versement/versement-synthese',
  nonPaye: '/versement/mode-reglement',
};

/** The browser's Back from the provider comes to the recap. */
const RECAP = '/versement/versement-recap';
const RETURNS = [RETOUR_CB.paye, RETOUR_CB.nonPaye, RECAP, '/versement/paiement-cb'];

/** After the trip to the card provider the page has loaded anew: this puts the entries back, or drops them. */
export const resumeAfterCard: CanActivateFn = (_route, { url }) => {
  const versement = inject(VERSEMENT_PROVIDER);
  const page = url.replace(/\?.*/, '');
  if (!RETURNS.includes(page)) {
    if (!versement.choixOperation) versement.reset();
    return true;
  }
  if (!versement.restorePaiementCb() || page !== RECAP) return true;
  // The confirmation asks the back end what has become of the payment.
  return inject(Router).createUrlTree([RETOUR_CB.paye], { queryParams: versement.paiementCbQuitte });
};
