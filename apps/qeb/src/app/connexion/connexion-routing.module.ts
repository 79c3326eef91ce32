/*
 * Maps the addresses of the sign-in area to its pages, each built by `page` with a title key and
 * the navigation bar hidden. The first entry answers the bare address and the named ones follow.
 * The last also has an empty path, so an address that none of the others matches in full goes on
 * to the two-step recovery routes, which are fetched only then.
 */
import { NgModule } from '@angular/core';
import { type Route, RouterModule, type Routes } from '@angular/router';
import { ConnexionLoginComponent } from './login/connexion-login.component';

/** Each has a title of its own: a screen reader says it when the page comes. */
const page = (path: string, title: string, loadComponent?: Route['loadComponent']): Route => ({
  path,
  loadComponent,
  data: { title, displayNavbar: false },
});

/** Only the identifier page is in the area's chunk; the other pages load lazily. */
const routes: Routes = [
  { ...page('', 'ui.page.pagetitle.connexion'), component: ConnexionLoginComponent },
  page('password', 'ui.page.pagetitle.mot_de_passe', () =>
    import('./password/connexion-password.component').then(m => m.ConnexionPasswordComponent),
  ),
  page('login-recovery', 'ui.page.pagetitle.identifiant_oublie', () =>
    import('./login-recovery/connexion-login-recovery.component').then(
      m => m.ConnexionLoginRecoveryComponent,
    ),
  ),
  page('password-recovery', 'ui.page.pagetitle.mot_de_passe_oublie', () =>
    import('./password-recovery/connexion-password-recovery.component').then(
      m => m.ConnexionPasswordRecoveryComponent,
    ),
  ),
  page('password-reset/:token', 'ui.page.pagetitle.mot_de_passe_nouveau', () =>
    import('./password-reset/connexion-password-reset.component').then(
      m => m.ConnexionPasswordResetComponent,
    ),
  ),
  page('expired', 'ui.page.pagetitle.lien_expire', () =>
    import('./expired-token/connexion-expired-token.component').then(m => m.ConnexionExpiredTokenComponent),
  ),
  { path: '', loadChildren: () => import('./two-step-recovery/two-step-recovery.routes') },
];

/**
 * `forChild` adds these routes to the router that already runs. ConnexionModule imports this class
 * to get them.
 */
@NgModule({ imports: [RouterModule.forChild(routes)] })
export class ConnexionRoutingModule {}
