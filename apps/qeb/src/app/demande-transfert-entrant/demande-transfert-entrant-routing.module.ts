import { inject, NgModule } from '@angular/core';
import { type CanActivateFn, Router, RouterModule, type Routes } from '@angular/router';
import { catchError, map, of } from 'rxjs';
import { DemandeTransfertEntrantComponent } from './demande-transfert-entrant.component';
import { DEMANDETRANSFERTENTRANT_PROVIDER } from './demande-transfert-entrant.provider';

/** A refusal leads home. When it can't be decided the page opens, says so, and asks again. */
const isOpen: CanActivateFn = () => {
  const home = inject(Router).parseUrl('/dashboard');
  return inject(DEMANDETRANSFERTENTRANT_PROVIDER)
    .isOpen()
    .pipe(
      map(isOpen => isOpen || home),
      catchError(() => of(true)),
    );
};

const routes: Routes = [
  {
    path: '',
    component: DemandeTransfertEntrantComponent,
    canActivate: [isOpen],
    data: { title: 'ui.page.pagetitle.demandetransfertrent', displayNavbar: false, displayAct: true },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DemandeTransfertEntrantRoutingModule {}
