/*
 * Shows the messages home at the empty child path, so the parent route decides the address it has.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { MessagerieHomeComponent } from './home/messagerie-home.component';

const routes: Routes = [
  { path: '', component: MessagerieHomeComponent, data: { title: 'ui.page.pagetitle.messages' } },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class MessagerieRoutingModule {}
