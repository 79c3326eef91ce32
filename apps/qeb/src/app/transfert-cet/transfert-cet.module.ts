import { NgModule } from '@angular/core';
import { provideStates } from '@ngxs/store';
import { CetState } from '../core/transfert-perco/cet.state';
import { TransfertCetProviderImpl } from './transfert-cet-provider.impl';
import { TRANSFERT_CET_PROVIDER } from './transfert-cet.provider';
import { TransfertCetRoutingModule } from './transfert-cet-routing.module';

/** Days of leave that the saver moves into his plans, in answer to his company's campaign. */
@NgModule({
  imports: [TransfertCetRoutingModule],
  providers: [
    provideStates([CetState]),
    { provide: TRANSFERT_CET_PROVIDER, useClass: TransfertCetProviderImpl },
  ],
})
export class TransfertCetModule {}
