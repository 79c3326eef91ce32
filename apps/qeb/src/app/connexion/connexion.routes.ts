/*
 * Default-exports a single route that shows ConnexionComponent without the navigation bar.
 */
import type { Routes } from '@angular/router';
import { ConnexionComponent } from './connexion.component';

const routes: Routes = [
  {
    path: '',
    component: ConnexionComponent,
    data: { title: 'ui.page.pagetitle.connexion', displayNavbar: false },
  },
];

export default routes;
