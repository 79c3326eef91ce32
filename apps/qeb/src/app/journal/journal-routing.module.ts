/*
 * Shows the journal at the root of this module, with the title and tag that go with it, and sends
 * other paths below it back there.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { JournalComponent } from './journal.component';

const data = {
  title: 'ui.page.pagetitle.journal',
  tag: { name: 'liste', chapter1: 'journal', level2: 5 },
};

const routes: Routes = [
  { path: '', component: JournalComponent, data },
  { path: '**', redirectTo: '', pathMatch: 'full' },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class JournalRoutingModule {}
