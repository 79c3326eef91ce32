import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { DemandeTransfertEntrantGuard } from '../core/security/demande.guards';
import { DemandeTransfertEntrantComponent } from './demande-transfert-entrant.component';

const routes: Routes = [
  {
    path: '',
    component: DemandeTransfertEntrantComponent,
    canActivate: [DemandeTransfertEntrantGuard],
    data: { title: 'ui.page.pagetitle.demandetransfertrent', displayNavbar: false, displayAct: true },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DemandeTransfertEntrantRoutingModule {}
