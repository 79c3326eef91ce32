import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { DashboardComponent } from './dashboard.component';

const routes: Routes = [
  { path: '', component: DashboardComponent, data: { title: 'ui.page.pagetitle.accueil' } },
  {
    path: 'echeances',
    loadComponent: () => import('./echeances/echeances.component').then(m => m.EcheancesComponent),
    data: { title: 'ui.page.pagetitle.echeances' },
  },
  {
    path: 'wesave',
    loadComponent: () =>
      import('./wesave/wesave-consentement.component').then(m => m.WesaveConsentementComponent),
    data: { title: 'ui.page.pagetitle.wesave', displayAct: false },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DashboardRoutingModule {}
