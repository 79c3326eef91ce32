import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { JournalComponent } from './journal.component';

const routes: Routes = [
  { path: '', component: JournalComponent, data: { title: 'ui.page.pagetitle.journal' } },
  { path: '**', redirectTo: '', pathMatch: 'full' },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class JournalRoutingModule {}
