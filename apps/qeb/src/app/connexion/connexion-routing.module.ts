import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { ConnexionLoginComponent } from './login/connexion-login.component';

/** Only the identifier page comes with the area: it is the first thing that anybody sees. */
const routes: Routes = [
  {
    path: '',
    component: ConnexionLoginComponent,
    data: { title: 'ui.page.pagetitle.connexion', displayNavbar: false },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class ConnexionRoutingModule {}
