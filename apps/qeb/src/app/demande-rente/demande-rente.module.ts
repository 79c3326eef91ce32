import { NgModule } from '@angular/core';
import { provideStates } from '@ngxs/store';
import { DemandeRenteState } from '../core/demande-rente/demande-rente.state';
import { DemandeRenteProviderImpl } from './demande-rente-provider.impl';
import { DemandeRenteRoutingModule } from './demande-rente-routing.module';
import { DEMANDERENTE_PROVIDER } from './demande-rente.provider';

/** The request to have a retirement contract paid out as an annuity. */
@NgModule({
  imports: [DemandeRenteRoutingModule],
  providers: [
    provideStates([DemandeRenteState]),
    { provide: DEMANDERENTE_PROVIDER, useClass: DemandeRenteProviderImpl },
  ],
})
export class DemandeRenteModule {}
