import { NgModule } from '@angular/core';
import { AlertProviderImpl } from '../core/alerte/alerte-provider.impl';
import { ALERTE_PROVIDER } from '../core/alerte/alerte.provider';
import { AlertesAcquittablesRoutingModule } from './alertes-acquittables-routing.module';

/** What a saver acknowledges before he goes on. */
@NgModule({
  imports: [AlertesAcquittablesRoutingModule],
  providers: [{ provide: ALERTE_PROVIDER, useClass: AlertProviderImpl }],
})
export class AlertesAcquittablesModule {}
