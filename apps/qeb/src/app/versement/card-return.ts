import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import type { RetourCb } from '@zuv/models';
import { VERSEMENT_PROVIDER } from '../core/versement-rachat/versement.provider';

export const RETOUR_CB: RetourCb = {
  paye: '/versement/versement-synthese',
  nonPaye: '/versement/mode-reglement',
};

const START = '/versement';
/** The browser's Back from the provider comes to the recap. */
const RECAP = '/versement/versement-recap';
/** They know what has become of the payment, or ask. */
const RETURNS = [RETOUR_CB.paye, RETOUR_CB.nonPaye, '/versement/paiement-cb'];

/** After the trip to the card provider the page has loaded anew: this puts the entries back, or drops them. */
export const resumeAfterCard: CanActivateFn = (_route, { url }) => {
  const versement = inject(VERSEMENT_PROVIDER);
  const page = url.replace(/\?.*/, '');
  const isReturn = RETURNS.includes(page);
  // Once the card has paid, a quick Back may have gone on to any step.
  const isBack = page === RECAP || (page !== START && !!versement.confirmationCb(RETOUR_CB));
  if (!isReturn && !isBack) {
    if (!versement.choixOperation) versement.reset();
    return true;
  }
  if (!versement.restorePaiementCb() || isReturn) return true;
  // The confirmation asks the back end what has become of the payment.
  return inject(Router).createUrlTree([RETOUR_CB.paye], { queryParams: versement.paiementCbQuitte });
};
