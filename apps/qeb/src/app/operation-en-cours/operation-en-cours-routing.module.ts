import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { OperationEnCoursJournal } from '../core/operation/operation.model';
import { ArbitrageEnCoursComponent } from './arbitrage-en-cours.component';
import { RemboursementEnCoursComponent } from './remboursement-en-cours.component';

const data = { title: 'ui.page.pagetitle.operations_en_cours' };

const routes: Routes = [
  { path: OperationEnCoursJournal.RACH, component: RemboursementEnCoursComponent, data },
  { path: OperationEnCoursJournal.ARB, component: ArbitrageEnCoursComponent, data },
  { path: '**', redirectTo: '/journal' },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class OperationEnCoursRoutingModule {}
