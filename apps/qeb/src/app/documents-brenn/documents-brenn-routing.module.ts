/*
 * Routes the empty path to the home of the documents and one further segment to a single document.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { DocumentsBrennComponent } from './documents-brenn.component';
import { PagesBrennComponent } from './pages-brenn.component';

/**
 * Shared by both routes, so a document keeps the title of the home page.
 */
const data = { title: 'default#ui.page.brenn.titre_menu' };

const routes: Routes = [
  { path: '', component: DocumentsBrennComponent, data },
  { path: ':name', component: PagesBrennComponent, data },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DocumentsBrennRoutingModule {}
