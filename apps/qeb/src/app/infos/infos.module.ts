import { NgModule } from '@angular/core';
import { InfosProviderImpl } from './infos-provider.impl';
import { INFOS_PROVIDER } from './infos.provider';
import { InfosRoutingModule } from './infos-routing.module';

/** Pages that anybody may read: release cases, tax, security, complaints. */
@NgModule({
  imports: [InfosRoutingModule],
  providers: [{ provide: INFOS_PROVIDER, useClass: InfosProviderImpl }],
})
export class InfosModule {}
