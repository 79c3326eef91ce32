import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';

/** False in a delivered build, which then leaves out what stands behind it. */
declare const ngDevMode: boolean;

const routes: Routes = [
  ...(ngDevMode ? [{ path: 'samples', loadChildren: () => import('./samples/samples.routes') }] : []),
];

@NgModule({
  imports: [
    RouterModule.forRoot(routes, {
      useHash: true,
      scrollPositionRestoration: 'enabled',
      anchorScrolling: 'enabled',
      onSameUrlNavigation: 'reload',
      bindToComponentInputs: true,
      enableViewTransitions: true,
    }),
  ],
  exports: [RouterModule],
})
export class AppRoutingModule {}
