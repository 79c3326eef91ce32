import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { AppGuard } from '../core/security/app.guard';
import { AlertesAcquittablesComponent } from './alertes-acquittables.component';

const routes: Routes = [
  {
    path: '',
    component: AlertesAcquittablesComponent,
    canActivate: [AppGuard],
    // each step is a navigation to this same page
    runGuardsAndResolvers: 'always',
    data: {
      title: 'ui.page.pagetitle.alertes',
      tag: { name: 'acquitement_alerte', chapter1: 'onboarding', level2: 3 },
      displayNavbar: false,
      displayAct: false,
    },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class AlertesAcquittablesRoutingModule {}
