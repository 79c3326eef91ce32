import { inject } from '@angular/core';
import { type CanActivateFn, type Route, Router } from '@angular/router';
import { journeyRoute } from '../../shared/journey/journey-route';
import { namesIn } from '../compartiment/routed-compartiment';
import { retourCb, VersementCompartiment } from './versement-compartiment';

const tag = (name: string) => ({ name, chapter1: 'versement', level2: 2 });

const journey = journeyRoute({
  path: ':id/versement/:codeCompartiment',
  title: 'versement#titre',
  texts: ['panachage', 'versement', 'vuxo-core:vuxo', 'vuxo-core:operations', 'vuxo-core:m_alertes'],
  facade: VersementCompartiment,
  clear: payment => payment.clear(),
  after: ['versement#etapes.objectif', 'versement#etapes.montants'],
  steps: [
    {
      path: '',
      name: 'versement#etapes.placement',
      tag: tag('repartition'),
      needs: (payment, { params }) => payment.check(...namesIn(params)),
      done: ({ panachage }) => !!panachage.repartitionCible,
      loadComponent: () =>
        import('./versement-repartition.component').then(m => m.VersementRepartitionComponent),
    },
    {
      path: 'reglement',
      name: 'versement#etapes.paiement',
      tag: tag('choix_reglement'),
      needs: (payment, { params }) =>
        payment.versement.confirmationCb(retourCb(...namesIn(params))) ?? payment.check(...namesIn(params)),
      done: ({ versement }) => !!versement.modeReglementVersement,
      loadComponent: () => import('./versement-reglement.component').then(m => m.VersementReglementComponent),
    },
    {
      path: 'recap',
      name: 'versement#etapes.verification',
      tag: tag('recapitulatif'),
      needs: ({ panachage }, { params }) => !!panachage.getCompartiment(...namesIn(params)) || 'reglement',
      loadComponent: () => import('./versement-recap.component').then(m => m.VersementRecapComponent),
    },
    {
      path: 'synthese',
      confirmation: true,
      tag: tag('synthese'),
      // The card provider's return brings a reference, and no record. Who comes back later has nothing to enter again.
      needs: (_payment, { queryParamMap }) => queryParamMap.has('reference') || '/dashboard',
      loadComponent: () => import('./versement-synthese.component').then(m => m.VersementSyntheseComponent),
    },
  ],
});

/** After the trip to the card provider the page has loaded anew: this puts the entries back. */
const resumeAfterCard: CanActivateFn = ({ params, firstChild }) => {
  const payment = inject(VersementCompartiment);
  if (!payment.restore() || firstChild?.routeConfig?.path !== 'recap') return true;
  // The browser's Back comes to the recap: the confirmation asks the back end what has become of the payment.
  return inject(Router).createUrlTree([retourCb(...namesIn(params)).paye], {
    queryParams: payment.versement.paiementCbQuitte,
  });
};

/** The steps of a payment after its amount, when it goes into a compartment. */
export const VERSEMENT_ROUTE: Route = {
  ...journey,
  canActivate: [...(journey.canActivate ?? []), resumeAfterCard],
};
