import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import type { TagPage } from '../core/atinternet/tag.model';
import { DashboardComponent } from './dashboard.component';

const tag = (name: string): TagPage => ({ name, chapter1: '', level2: 1 });

const routes: Routes = [
  {
    path: '',
    component: DashboardComponent,
    data: { title: 'ui.page.pagetitle.accueil', tag: tag('accueil') },
  },
  {
    path: 'echeances',
    loadComponent: () => import('./echeances/echeances.component').then(m => m.EcheancesComponent),
    data: { title: 'ui.page.pagetitle.echeances', tag: tag('liste_echeances') },
  },
  {
    path: 'wesave',
    loadComponent: () =>
      import('./wesave/wesave-consentement.component').then(m => m.WesaveConsentementComponent),
    data: { title: 'ui.page.pagetitle.wesave', tag: tag('consentement_wesave'), displayAct: false },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DashboardRoutingModule {}
