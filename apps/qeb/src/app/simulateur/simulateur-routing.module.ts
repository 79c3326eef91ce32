/*
 * Declares the routes of the retirement assessment and registers them for its module. One parent
 * route with an empty path holds them, so its guards stand before the landing page, the consents,
 * the two payment pages and the plain information pages alike. The landing component comes with
 * this module, while the others are imported when their route is opened. `parcours` navigates to
 * `consentements` and `abonnement-er` by their literal paths, so these must change in both places.
 */
import { inject, NgModule } from '@angular/core';
import { type Route, RouterModule } from '@angular/router';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { SIMULATEUR_PROVIDER } from '../core/simulateur-retraite/simulateur.provider';
import { journeyRoute } from '../shared/journey/journey-route';
import { SimulerRetraiteComponent } from './accueil/simuler-retraite.component';
import { SimulateurGuard } from './simulateur.guard';

const title = 'simulateur#ui.page.simulateur_retraite.main_page.header';

/**
 * For screens that need no more than the area's common title: unlike the landing page and the
 * consents, their data has no `tag`.
 */
const page = (path: string, loadComponent: Route['loadComponent']): Route => ({
  path,
  data: { title },
  loadComponent,
});

/** A page that takes money has the frame of a journey, with this one step. Its entries live with its screen. */
const payment = (path: string, title: string, loadComponent: Route['loadComponent']) =>
  journeyRoute({
    path,
    title,
    texts: ['versement'],
    facade: SIMULATEUR_PROVIDER,
    clear: () => undefined,
    steps: [{ path: '', loadComponent }],
  });

/**
 * Holds the navigation until both namespaces are there, so that a page doesn't open on bare keys.
 * It answers true once they are loaded and so doesn't decide about access. `inject` has to run
 * before the first `await` is over, because Angular's injection context ends there.
 */
const withTexts = async () => {
  await inject(GLOSSIM_PROVIDER)._i18n.loadNamespaces(['simulateur', 'shared']);
  return true;
};

const area: Route = {
  path: '',
  canActivate: [SimulateurGuard, withTexts],
  children: [
    {
      path: '',
      pathMatch: 'full',
      data: { title, tag: { name: 'accueil_bilan_retraite', chapter1: 'bilan_retraite', level2: 2 } },
      component: SimulerRetraiteComponent,
    },
    {
      path: 'consentements',
      data: { title, tag: { name: 'liste', chapter1: 'simuler_retraite', level2: 5 } },
      loadComponent: () =>
        import('./consentements/consentements.component').then(m => m.ConsentementsComponent),
    },
    payment('abonnement-er', 'simulateur#ui.page.simulateur_retraite.subscribe_page.header', () =>
      import('./abonnement/subscribe-er.component').then(m => m.SubscribeErComponent),
    ),
    payment('optimisation-er', 'simulateur#ui.page.simulateur_retraite.optimisation_page.header', () =>
      import('./abonnement/optimisation-er.component').then(m => m.OptimisationErComponent),
    ),
    page('synthese-er', () => import('./pages/recap.component').then(m => m.RecapComponent)),
    page('savoir-plus', () => import('./pages/savoir-plus.component').then(m => m.SavoirPlusComponent)),
    page('upgrade', () => import('./pages/upgrade-url.component').then(m => m.UpgradeUrlComponent)),
  ],
};

@NgModule({ imports: [RouterModule.forChild([area])] })
export class SimulateurRoutingModule {}
