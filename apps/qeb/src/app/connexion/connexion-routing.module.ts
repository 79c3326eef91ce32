import { NgModule } from '@angular/core';
import { type Route, RouterModule, type Routes } from '@angular/router';
import { ConnexionLoginComponent } from './login/connexion-login.component';

const page = (path: string, loadComponent: Route['loadComponent']): Route => ({
  path,
  loadComponent,
  data: { title: 'ui.page.pagetitle.connexion', displayNavbar: false },
});

/** Only the identifier page comes with the area: it is the first thing that anybody sees. */
const routes: Routes = [
  { ...page('', undefined), component: ConnexionLoginComponent },
  page('password', () =>
    import('./password/connexion-password.component').then(m => m.ConnexionPasswordComponent),
  ),
  page('login-recovery', () =>
    import('./login-recovery/connexion-login-recovery.component').then(
      m => m.ConnexionLoginRecoveryComponent,
    ),
  ),
  page('password-recovery', () =>
    import('./password-recovery/connexion-password-recovery.component').then(
      m => m.ConnexionPasswordRecoveryComponent,
    ),
  ),
  page('password-reset/:token', () =>
    import('./password-reset/connexion-password-reset.component').then(
      m => m.ConnexionPasswordResetComponent,
    ),
  ),
  page('expired', () =>
    import('./expired-token/connexion-expired-token.component').then(m => m.ConnexionExpiredTokenComponent),
  ),
  { path: '', loadChildren: () => import('./two-step-recovery/two-step-recovery.routes') },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class ConnexionRoutingModule {}
