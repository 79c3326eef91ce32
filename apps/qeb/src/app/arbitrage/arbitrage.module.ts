import { NgModule } from '@angular/core';
import { ArbitrageRoutingModule } from './arbitrage-routing.module';
import { ArbitragePerProvider } from './contrat/arbitrage-per.provider';

/** Moving savings to other funds, in a plan or in a retirement contract. */
@NgModule({
  imports: [ArbitrageRoutingModule],
  providers: [ArbitragePerProvider],
})
export class ArbitrageModule {}
