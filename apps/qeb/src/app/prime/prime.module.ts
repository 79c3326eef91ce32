import { NgModule } from '@angular/core';
import { provideStates } from '@ngxs/store';
import { ActiveDisposState } from '../core/operation/bo/active-dispos.state';
import { BoState } from '../core/operation/bo/bo.state';
import { PrimeProviderImpl } from './prime-provider.impl';
import { PRIME_PROVIDER } from './prime.provider';
import { PrimeRoutingModule } from './prime-routing.module';
import { BulletinOptionState } from './state/bulletin-option.state';

/** A bonus: how much of it is paid out, and into which plans and funds the rest goes. */
@NgModule({
  imports: [PrimeRoutingModule],
  providers: [
    provideStates([BoState, ActiveDisposState, BulletinOptionState]),
    { provide: PRIME_PROVIDER, useClass: PrimeProviderImpl },
  ],
})
export class PrimeModule {}
