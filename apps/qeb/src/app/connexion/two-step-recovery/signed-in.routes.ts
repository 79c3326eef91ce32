import type { Routes } from '@angular/router';
import { withNgxsFormPlugin } from '@ngxs/form-plugin';
import { provideStates } from '@ngxs/store';
import { ConnexionProviderImpl } from '../connexion-provider.impl';
import { CONNEXION_PROVIDER } from '../connexion.provider';
import { MobileRecoveryForms } from '../state/recovery-forms.state';
import { ConnexionMobileRecoveryComponent } from './connexion-mobile-recovery.component';

/** The first steps behind a sign-in ask for codes too: who has lost his mobile then gets here. */
const routes: Routes = [
  {
    path: '',
    component: ConnexionMobileRecoveryComponent,
    providers: [
      provideStates([MobileRecoveryForms], withNgxsFormPlugin()),
      { provide: CONNEXION_PROVIDER, useClass: ConnexionProviderImpl },
    ],
    data: { title: 'ui.page.pagetitle.mobile_perdu', displayNavbar: false },
  },
];

export default routes;
