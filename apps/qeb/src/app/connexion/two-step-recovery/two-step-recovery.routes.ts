/*
 * Maps `mobile-recovery` and `multifactor-recovery` to their pages below one parent that has no
 * component. The states are provided on that parent, so they are there before either page is
 * drawn. `CONNEXION_PROVIDER` isn't among its providers: the pages take it from an injector
 * further up.
 */
import type { Routes } from '@angular/router';
import { withNgxsFormPlugin } from '@ngxs/form-plugin';
import { provideStates } from '@ngxs/store';
import { MobileRecoveryForms, MultifactorRecoveryForms } from '../state/recovery-forms.state';
import { ConnexionMobileRecoveryComponent } from './connexion-mobile-recovery.component';
import { ConnexionMultifactorRecoveryComponent } from './connexion-multifactor-recovery.component';

/** Two pages on one frame, with the slices that hold their forms. */
const routes: Routes = [
  {
    path: '',
    providers: [provideStates([MobileRecoveryForms, MultifactorRecoveryForms], withNgxsFormPlugin())],
    children: [
      {
        path: 'mobile-recovery',
        component: ConnexionMobileRecoveryComponent,
        data: { title: 'ui.page.pagetitle.mobile_perdu', displayNavbar: false },
      },
      {
        path: 'multifactor-recovery',
        component: ConnexionMultifactorRecoveryComponent,
        data: { title: 'ui.page.pagetitle.appareil_perdu', displayNavbar: false },
      },
    ],
  },
];

export default routes;
