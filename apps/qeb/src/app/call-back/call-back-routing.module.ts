import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { FormulaireComponent } from './formulaire/formulaire.component';

const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/dashboard' },
  { path: ':idRdv', component: FormulaireComponent, data: { title: 'ui.page.pagetitle.rendez-vous' } },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class CallBackRoutingModule {}
