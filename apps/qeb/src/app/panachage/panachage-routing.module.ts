import { inject, NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { DetailDispositifComponent } from '../shared/dispositifs/plan-pages/detail-dispositif/detail-dispositif.component';
import { DispositifsComponent } from '../shared/dispositifs/plan-pages/dispositifs.component';
import { PLAN_PAGES } from '../shared/dispositifs/plan-pages/plan-pages';
import { ARBITRAGE_ROUTE } from './arbitrage/arbitrage.route';
import { contratPages } from './consultation/contrat-pages';
import { VERSEMENT_ROUTE } from './versement/versement.route';

const data = { title: 'ui.page.pagetitle.dispositif' };

/** `id` is the contract's number. */
const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/dashboard' },
  ARBITRAGE_ROUTE,
  VERSEMENT_ROUTE,
  {
    path: ':id',
    component: DispositifsComponent,
    providers: [{ provide: PLAN_PAGES, useFactory: contratPages }],
    children: [
      { path: '', component: DetailDispositifComponent, data },
      {
        path: 'origine',
        data,
        loadComponent: () =>
          import('./consultation/consultation-origine.component').then(m => m.ConsultationOrigineComponent),
      },
      {
        path: 'origine/:idDispositif/pilote',
        data,
        loadComponent: () =>
          import('../shared/dispositifs/plan-pages/parts-pilotees/parts-pilotees.component').then(
            m => m.PartsPiloteesComponent,
          ),
      },
      {
        path: 'origine/:idDispositif/libre',
        data,
        resolve: { texts: () => inject(GLOSSIM_PROVIDER)._i18n.loadNamespaces(['panachage']) },
        loadComponent: () =>
          import('../shared/dispositifs/plan-pages/part-non-pilotee/part-non-pilotee.component').then(
            m => m.PartNonPiloteeComponent,
          ),
      },
    ],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class PanachageRoutingModule {}
