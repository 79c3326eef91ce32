import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { DetailDispositifComponent } from './detail-dispositif/detail-dispositif.component';
import { DispositifsComponent } from './dispositifs.component';

const data = { title: 'ui.page.pagetitle.dispositif' };

/** Each page reads the plan's code, `id`, from its parent route. */
const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/dashboard' },
  {
    path: ':id',
    component: DispositifsComponent,
    children: [
      { path: '', component: DetailDispositifComponent, data },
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
          import('./part-non-pilotee/part-non-pilotee.component').then(m => m.PartNonPiloteeComponent),
      },
      {
        path: 'pilotee/:idDispositif',
        data,
        loadComponent: () =>
          import('./parts-pilotees/parts-pilotees.component').then(m => m.PartsPiloteesComponent),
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
