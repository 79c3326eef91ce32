/*
 * Maps the addresses after the hash to pages that load on demand, and sets up the router around
 * them. Areas for signed-in savers come from one helper, which adds the guards and decides, by
 * exact path, whether the journey sheets and slices load along with the area. The other routes
 * state their guards themselves. The checks due between sign-in and the wanted page are handed
 * over through a token, as an ordered list with lazy loaders. The router does not navigate until
 * the root component tells it to.
 */
import { EnvironmentInjector, inject, NgModule, runInInjectionContext, type Type } from '@angular/core';
import {
  type DefaultExport,
  provideRouter,
  type Route,
  RouteReuseStrategy,
  Router,
  type Routes,
  withComponentInputBinding,
  withDisabledInitialNavigation,
  withHashLocation,
  withInMemoryScrolling,
  withNavigationErrorHandler,
  withPreloading,
  withRouterConfig,
  withViewTransitions,
} from '@angular/router';
import { environment } from '../environments/environment';
import { AppGuard, ENTRY_CHECKS, type EntryCheck } from './core/security/app.guard';
import { withSaver } from './core/saver-stores';
import { connexionGuard, defaultGuard, home } from './core/security/guards';
import { log } from './core/utils/log';
import { openLater } from './start/failed-page';
import { NextArea } from './start/next-area';
import { PageReuse } from './start/page-reuse';

/** False in a production build, where the bundler drops the code that it guards. */
declare const ngDevMode: boolean;

/**
 * An area arrives either as a module class or as a file whose default export is its routes; the
 * router unwraps the default export itself.
 */
type Load = () => Promise<DefaultExport<Routes> | Type<unknown>>;

/** Wraps the `loadChildren` of an area, so that the sheets of all later pages load in parallel with it. */
const withStyles = (load: Load) => async () => {
  // Taken before the first `await`, since `inject` works only while the router's injection context
  // is active. The hook below needs that context again, so it is restored from this injector.
  const injector = inject(EnvironmentInjector);
  // Both downloads start together, so the sheets add no extra round trip. If either fails, the
  // whole load is rejected and the area does not open.
  const [area, { useJourneyStyles }] = await Promise.all([load(), import('./shared/journey/journey-styles')]);
  // Called before the area is returned, hence before the router can create any of its pages.
  runInInjectionContext(injector, useJourneyStyles);
  return area;
};

/** An area for savers who are signed in. Those that open first do without the sheets and slices of all later ones. */
const area = (path: string, loadChildren: Load): Route => ({
  path,
  loadChildren: ['accueil', 'alertes', 'dashboard', 'dispositif'].includes(path)
    ? withSaver(loadChildren, ['saver'])
    : withSaver(withStyles(loadChildren), ['saver', 'journeys']),
  canActivate: [AppGuard],
  canActivateChild: [defaultGuard],
});

/**
 * The router tries these in order. `accueil/mobile-recovery` therefore stands before `accueil`,
 * which as a prefix matches the same address, and `**` stays last because it matches everything.
 * Although it begins with `accueil`, the recovery area is not in the helper's list of early paths,
 * so it loads with the journey sheets and slices.
 */
const routes: Routes = [
  {
    path: 'connexion',
    canActivateChild: [connexionGuard],
    // Loaded without the journey sheets, unlike the public areas `contact` and `infos`.
    loadChildren: () => import('./connexion/connexion.module').then(m => m.ConnexionModule),
  },
  {
    path: 'logout',
    canActivate: [defaultGuard],
    data: { displayNavbar: false },
    // No class is picked from the import here: the router takes the default export, so that file
    // has to keep one.
    loadComponent: () => import('./core/security/logout.component'),
  },
  {
    path: 'sso',
    canActivate: [defaultGuard],
    data: { displayNavbar: false },
    loadComponent: () => import('./core/security/sso-page.component').then(m => m.SsoPageComponent),
  },
  {
    path: 'notification',
    canActivate: [defaultGuard],
    data: { title: 'ui.notification.push2fa.title', displayNavbar: false },
    loadComponent: () => import('./notification/push-page.component').then(m => m.PushPageComponent),
  },
  // Open to everybody
  {
    path: 'contact',
    canActivateChild: [defaultGuard],
    loadChildren: withStyles(() => import('./contact/contact.module').then(m => m.ContactModule)),
  },
  {
    path: 'infos',
    canActivateChild: [defaultGuard],
    loadChildren: withStyles(() => import('./infos/infos.module').then(m => m.InfosModule)),
  },
  area('accueil/mobile-recovery', () => import('./connexion/two-step-recovery/signed-in.routes')),
  area('accueil', () => import('./onboarding/onboarding.module').then(m => m.OnboardingModule)),
  area('alertes', () =>
    import('./alertes-acquittables/alertes-acquittables.module').then(m => m.AlertesAcquittablesModule),
  ),
  area('amed', () => import('./amed/amed.module').then(m => m.AmedModule)),
  area('arbitrage', () => import('./arbitrage/arbitrage.module').then(m => m.ArbitrageModule)),
  area('call-back', () => import('./call-back/call-back.module').then(m => m.CallBackModule)),
  area('dashboard', () => import('./dashboard/dashboard.module').then(m => m.DashboardModule)),
  area('demande-rente', () => import('./demande-rente/demande-rente.module').then(m => m.DemandeRenteModule)),
  area('demande-transfert-entrant', () =>
    import('./demande-transfert-entrant/demande-transfert-entrant.module').then(
      m => m.DemandeTransfertEntrantModule,
    ),
  ),
  area('dispositif', () => import('./dispositifs/dispositifs.module').then(m => m.DispositifsModule)),
  area('documents-brenn', () =>
    import('./documents-brenn/documents-brenn.module').then(m => m.DocumentsBrennModule),
  ),
  area('help', () => import('./help/help.module').then(m => m.HelpModule)),
  area('journal', () => import('./journal/journal.module').then(m => m.JournalModule)),
  area('mes-outils', () => import('./mes-outils/mes-outils.module').then(m => m.MesOutilsModule)),
  area('messagerie', () => import('./messagerie/messagerie.module').then(m => m.MessagerieModule)),
  area('operation-en-cours', () =>
    import('./operation-en-cours/operation-en-cours.module').then(m => m.OperationEnCoursModule),
  ),
  area('prime', () => import('./prime/prime.module').then(m => m.PrimeModule)),
  area('profil', () => import('./profil/profil.module').then(m => m.ProfilModule)),
  area('panachage', () => import('./panachage/panachage.module').then(m => m.PanachModule)),
  area('simuler-retraite', () => import('./simulateur/simulateur.module').then(m => m.SimulateurModule)),
  area('transfert-cet', () => import('./transfert-cet/transfert-cet.module').then(m => m.TransfertCetModule)),
  area('upload', () => import('./upload/upload.module').then(m => m.UploadModule)),
  area('versement', () => import('./versement/versement.module').then(m => m.VersementModule)),
  area('rachat', () => import('./rachat/rachat.module').then(m => m.RachatModule)),
  area('wexil', () => import('./wexil/wexil.module').then(m => m.WexilModule)),
  ...(ngDevMode
    ? [{ path: 'samples', loadChildren: withStyles(() => import('./samples/samples.routes')) }]
    : []),
  { path: '**', redirectTo: home },
];

/** What stands between the sign-in and the page that was wanted, in this order. */
const entryChecks: EntryCheck[] = [
  { pages: '/accueil', load: () => import('./core/entry-checks').then(m => m.onboardingDue) },
  { pages: '/alertes', load: () => import('./core/entry-checks').then(m => m.acquittementDue) },
];

/**
 * Several features change what a page can expect: navigating to the current address is processed
 * instead of ignored, route parameters and data are bound to component inputs of the same name,
 * and a navigation error goes to `openLater`.
 */
@NgModule({
  providers: [
    { provide: ENTRY_CHECKS, useValue: entryChecks },
    { provide: RouteReuseStrategy, useClass: PageReuse },
    provideRouter(
      routes,
      withHashLocation(),
      // the root component starts the first navigation, once configuration, texts and session are loaded
      withDisabledInitialNavigation(),
      withInMemoryScrolling({ scrollPositionRestoration: 'enabled', anchorScrolling: 'enabled' }),
      withRouterConfig({ onSameUrlNavigation: 'reload' }),
      withComponentInputBinding(),
      withPreloading(NextArea),
      withNavigationErrorHandler(openLater),
      // The initial transition would delay a phone by 250 ms, with no page to fade from.
      withViewTransitions({
        skipInitialTransition: true,
        // Chromium 156 may crash when a page fades with a dialog over it.
        onViewTransitionCreated: ({ transition }) => {
          // Anything inside the overlay container counts, so an open menu or tooltip of the CDK
          // skips the fade as well. Only the animation is dropped; the navigation itself goes on.
          if (document.querySelector('.cdk-overlay-container > *')) transition.skipTransition();
        },
      }),
    ),
  ],
})
export class AppRoutingModule {
  /**
   * In production the router is not even injected here, and nothing is subscribed. Elsewhere the
   * subscription needs no teardown, as module and router live equally long.
   */
  constructor() {
    if (!environment.production) {
      // not the router's own tracing, which writes whole addresses
      inject(Router).events.subscribe(event => log.info(String(event)));
    }
  }
}
