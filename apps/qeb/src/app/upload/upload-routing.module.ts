import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { UploadComponent } from './page/upload.component';
import { UploadResolver } from './upload.resolver';

const routes: Routes = [
  {
    path: '',
    component: UploadComponent,
    resolve: { data: UploadResolver },
    // The request is named in the query, and a second try opens the same address again.
    runGuardsAndResolvers: 'always',
    data: { title: 'ui.page.pagetitle.docrequ' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class UploadRoutingModule {}
