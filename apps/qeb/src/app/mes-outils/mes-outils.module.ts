import { NgModule } from '@angular/core';
import { MesOutilsProviderImpl } from './mes-outils-provider.impl';
import { MesOutilsRoutingModule } from './mes-outils-routing.module';
import { MES_OUTILS_PROVIDER } from './mes-outils.provider';

/** Calculators, the guide to choosing investments, and the partners' offers. */
@NgModule({
  imports: [MesOutilsRoutingModule],
  providers: [{ provide: MES_OUTILS_PROVIDER, useClass: MesOutilsProviderImpl }],
})
export class MesOutilsModule {}
