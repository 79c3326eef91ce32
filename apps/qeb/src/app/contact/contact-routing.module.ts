/*
 * Puts the contact page at the empty path below its parent route and gives that route a title key.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { ContactComponent } from './contact.component';

const routes: Routes = [
  { path: '', component: ContactComponent, data: { title: 'ui.page.pagetitle.contact' } },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class ContactRoutingModule {}
