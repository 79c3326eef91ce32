import { inject, NgModule } from '@angular/core';
import { ArbitrageProviderImpl } from './arbitrage-provider.impl';
import { ArbitrageRoutingModule } from './arbitrage-routing.module';
import { ARBITRAGE_PROVIDER, type ArbitrageProvider } from './arbitrage.provider';
import { ArbitragePerProvider } from './contrat/arbitrage-per.provider';

/** Moving savings to other funds, in a plan or in a retirement contract. */
@NgModule({
  imports: [ArbitrageRoutingModule],
  providers: [
    ArbitragePerProvider,
    ArbitrageProviderImpl,
    { provide: ARBITRAGE_PROVIDER, useFactory: (): ArbitrageProvider => inject(ArbitrageProviderImpl) },
  ],
})
export class ArbitrageModule {}
