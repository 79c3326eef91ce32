import { NgModule } from '@angular/core';
import { provideStates } from '@ngxs/store';
import { DemandeTransfertEntrantState } from '../core/demande-transfert-entrant/demande-transfert-entrant.state';
import { DemandeTransfertEntrantProviderImpl } from './demande-transfert-entrant-provider.impl';
import { DemandeTransfertEntrantRoutingModule } from './demande-transfert-entrant-routing.module';
import { DEMANDETRANSFERTENTRANT_PROVIDER } from './demande-transfert-entrant.provider';

/** The request to bring in savings that are kept elsewhere. */
@NgModule({
  imports: [DemandeTransfertEntrantRoutingModule],
  providers: [
    provideStates([DemandeTransfertEntrantState]),
    { provide: DEMANDETRANSFERTENTRANT_PROVIDER, useClass: DemandeTransfertEntrantProviderImpl },
  ],
})
export class DemandeTransfertEntrantModule {}
