import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { DispositifsComponent } from '../shared/dispositifs/plan-pages/dispositifs.component';
import { PLAN_PAGES } from '../shared/dispositifs/plan-pages/plan-pages';
import { dispositifPages } from './dispositif-pages';
import { PlanPageComponent } from './plan-page.component';

const data = { title: 'ui.page.pagetitle.dispositif' };

/** Each page reads the plan's code, `id`, from its parent route. */
const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/dashboard' },
  {
    path: ':id',
    component: DispositifsComponent,
    providers: [{ provide: PLAN_PAGES, useFactory: dispositifPages }],
    children: [
      { path: '', component: PlanPageComponent, data },
      {
        path: 'origine',
        data,
        loadComponent: () =>
          import('./detail-origine/detail-origine.component').then(m => m.DetailOrigineComponent),
      },
      {
        path: 'nonPilotee',
        data,
        loadComponent: () =>
          import('../shared/dispositifs/plan-pages/part-non-pilotee/part-non-pilotee.component').then(
            m => m.PartNonPiloteeComponent,
          ),
      },
      {
        path: 'pilotee/:idDispositif',
        data,
        loadComponent: () =>
          import('../shared/dispositifs/plan-pages/parts-pilotees/parts-pilotees.component').then(
            m => m.PartsPiloteesComponent,
          ),
      },
      // Last: it takes whatever the others leave.
      {
        path: ':idFonds',
        data,
        loadComponent: () => import('./detail-fond/detail-fond.component').then(m => m.DetailFondComponent),
      },
    ],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DispositifsRoutingModule {}
